namespace Tumblebox;

/// <summary>What helps with this week's toy: for a while each one counts twice.</summary>
public sealed class WeeklySalePopup : SingleSalePopup
{
    public const string weeklySaleProductID = "weeklySale";

    const int DAYS = 7;

    [Part] Picture m_weeklyIcon = null!;
    [Part] Transform m_weekToys = null!;
    [Part("Flake")] Picture[] m_flakes = null!;

    protected override bool isOffered => WeeklyChallengeManager.IsSaleActive() && timeRemaining > TimeSpan.Zero;
    protected override string productID => weeklySaleProductID;
    protected override TimeSpan timeRemaining => profile.endDate - OnlineTimeManager.utcNow;

    static ProfileWeeklyChallenge profile => Profile.weeklyChallenge;

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        base.OnShow(param);
        if (WeeklyChallengeManager.GetCurrentChallengeProperties() is not { } challenge || ItemManager.GetProperties(challenge.goalItem) is not { } toy)
            return;
        foreach (var picture in m_flakes.Append(m_weeklyIcon))
            picture.sprite = ResourcesManager.Load<Sprite>(toy.portrait);
        if (m_weekToys.childCount == 0)
            ResourcesManager.Load<Template>(challenge.uiPrefab)!.Create(m_weekToys);
    }

    protected override Dictionary<string, object?> Describe() => new()
    {
        ["saleId"] = TimeUtils.WriteDay(profile.endDate.AddDays(-DAYS)),
        ["saleTimeLeft"] = timeRemaining.TotalMinutes,
        ["saleName"] = "weeklySale",
        ["transactionSource"] = ScreenManager.currentScreenName,
        ["saleSeasonalName"] = profile.currentChallengeId,
    };
}

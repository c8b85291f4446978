namespace Tumblebox;

/// <summary>What helps with this week's toy: for a while each one counts twice.</summary>
public sealed class WeeklySalePopup : SingleSalePopup
{
    public const string weeklySaleProductID = "weeklySale";

    const int DAYS = 7;

    [Part] Picture m_weeklyIcon = null!;

    protected override bool isOffered => WeeklyChallengeManager.IsSaleActive() && timeRemaining > TimeSpan.Zero;
    protected override string productID => weeklySaleProductID;
    protected override TimeSpan timeRemaining => profile.endDate - OnlineTimeManager.utcNow;

    static ProfileWeeklyChallenge profile => Profile.weeklyChallenge;

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        base.OnShow(param);
        if (WeeklyChallengeManager.GetCurrentChallengeProperties() is { } challenge && ItemManager.GetProperties(challenge.goalItem) is { } toy)
            m_weeklyIcon.sprite = ResourcesManager.Load<Sprite>(toy.portrait);
    }

    protected override Dictionary<string, object?> Describe() => new()
    {
        ["saleId"] = $"{profile.endDate.AddDays(-DAYS):ddMMyyyy}",
        ["saleTimeLeft"] = timeRemaining.TotalMinutes,
        ["saleName"] = "weeklySale",
        ["transactionSource"] = ScreenManager.currentScreenName,
        ["saleSeasonalName"] = profile.currentChallengeId,
    };
}

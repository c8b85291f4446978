namespace Tumblebox;

/// <summary>A season that is over, and its winners.</summary>
public sealed class LeaderboardsHallOfFameListElement : Component
{
    const string TEMPLATE = "Prefabs/UI/Elements/LeaderboardsHallOfFameListElement";

    [Part] Label m_seasonText = null!;
    [Part] LeaderboardsPodium m_podium = null!;

    public static LeaderboardsHallOfFameListElement Create(Transform parent, GameHallOfFameEntryResponse details)
    {
        var element = ResourcesManager.Load<Template>(TEMPLATE)!.Create(parent).Get<LeaderboardsHallOfFameListElement>()!;
        element.Init(details);
        return element;
    }

    public void Init(GameHallOfFameEntryResponse details)
    {
        m_seasonText.text = LeaderboardsManager.GetHallOfFameSeasonPeriodText(details.datadate.ToString("D8"), "leaderboardsSeasonPeriodText");
        m_podium.Show(details.leaders, isCurrentSeason: false);
    }
}

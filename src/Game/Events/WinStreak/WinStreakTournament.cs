namespace Tumblebox;

/// <summary>Who gathers most crowns from Tuesday to Thursday. A win brings the more, the more wins in a row came before it.</summary>
public sealed class WinStreakTournament() : Tournament("winStreak", "winStreak", DayOfWeek.Tuesday)
{
    public override ITournamentRecord record => Profile.winStreak;
    protected override float mostShape => 3;

    public override string? GetRewardName(int rank) => rank switch
    {
        0 => "winStreak1stPlace",
        1 => "winStreak2ndPlace",
        2 => "winStreak3rdPlace",
        >= 3 and < 10 => "winStreak4To10Place",
        >= 10 and < 30 => "winStreak11To30Place",
        >= 30 and < 50 => "winStreak31To50Place",
        _ => null,
    };

    /// <summary>What counts are the crowns with which the level began.</summary>
    protected override int GetPoints(LevelStats stats) => WinStreakManager.GetCurrentMultiplier(stats.currentCrownLevel);

    protected override void Clear(bool startsNew)
    {
        if (startsNew)
            Profile.winStreak.showedPreGamePopupTutorial = false;
    }
}

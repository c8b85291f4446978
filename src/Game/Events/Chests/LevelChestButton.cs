namespace Tumblebox;

/// <summary>The chest that fills with every level won.</summary>
public sealed class LevelChestButton : ChestButton
{
    public override EButtonsPriority priority => EButtonsPriority.LEVEL_CHEST;
    protected override string type => HomePanel.LEVEL_CHEST;
    protected override int left => Profile.chests.levelsLeftToWin;
    protected override int objective => Config.GetValue("chests.levelsAmountObjective", 0);

    public override void TakeResult(Dictionary<string, object?>? result) =>
        collected = View.GetParam(result, "levelCompleted", false) && !View.GetParam(result, "isMiniGame", false) ? 1 : 0;

    /// <summary>It is always one level: no number has to fly in.</summary>
    public override void Animate() => Play(look!.Fill(Arrive()));
}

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

    /// <summary>It is always one level: no number has to fly in. The last one runs up to the lid, the others come to rest.</summary>
    public override void Animate()
    {
        look!.fillingEasing = left < 1 ? Easing.Type.IN_CUBIC : Easing.Type.OUT_CUBIC;
        Play(look.Fill(Arrive()));
    }
}

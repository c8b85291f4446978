namespace Tumblebox;

/// <summary>The chest that fills with the stars of the levels.</summary>
public sealed class StarChestButton : ChestButton
{
    public override EButtonsPriority priority => EButtonsPriority.STAR_CHEST;
    protected override string type => HomePanel.STAR_CHEST;
    protected override int left => Profile.chests.starsLeftToCollect;
    protected override int objective => Config.GetValue("chests.starsAmountObjective", 0);
    protected override string resultKey => "stars";

    /// <summary>The stars of the first levels aren't for the chest.</summary>
    public override void TakeResult(Dictionary<string, object?>? result)
    {
        base.TakeResult(result);
        collected = Math.Min(collected, objective - left);
    }

    /// <summary>The ring alone, for stars that the player has seen arrive before.</summary>
    public void AnimateProgressOnly()
    {
        if (collected > 0)
            Play(look!.Fill(Arrive()));
    }
}

namespace Tumblebox;

/// <summary>More time, for a level that is hard: its badge says why one would want it.</summary>
public sealed class TutorialExtraTime() : TutorialPreGameBoost(PreGameBoost.Type.EXTRA_TIME)
{
    protected override void LiftParts()
    {
        base.LiftParts();
        Lift(popup.sceneObject.FindChild("TitleHard")!.transform);
    }
}

namespace Tumblebox;

/// <summary>The laser burns a way through the heap.</summary>
public sealed class TutorialLaserBeam() : TutorialSpecialElement(Item.Type.LASER);

namespace Tumblebox;

/// <summary>A clock that is delivered gives more time.</summary>
public sealed class TutorialClock() : TutorialSpecialElement(Item.Type.CLOCK);

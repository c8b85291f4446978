namespace Tumblebox;

/// <summary>A meteor falls on what nobody asks for.</summary>
public sealed class TutorialMeteorStrike() : TutorialSpecialElement(Item.Type.METEOR);

namespace Tumblebox;

/// <summary>The fan is full when the level begins.</summary>
public sealed class TutorialChargedFan() : TutorialPreGameBoost(PreGameBoost.Type.CHARGED_FAN);

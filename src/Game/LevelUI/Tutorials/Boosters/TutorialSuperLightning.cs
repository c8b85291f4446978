namespace Tumblebox;

/// <summary>Lightning strikes as soon as the level begins.</summary>
public sealed class TutorialSuperLightning() : TutorialPreGameBoost(PreGameBoost.Type.SUPER_LIGHTNING);

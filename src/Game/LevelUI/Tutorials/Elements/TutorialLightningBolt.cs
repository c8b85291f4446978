namespace Tumblebox;

/// <summary>Lightning strikes down what nobody asks for.</summary>
public sealed class TutorialLightningBolt() : TutorialSpecialElement(Item.Type.LIGHTNING_BOLT);

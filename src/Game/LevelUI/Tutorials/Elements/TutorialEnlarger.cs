namespace Tumblebox;

/// <summary>What is asked for grows, and is found more easily.</summary>
public sealed class TutorialEnlarger() : TutorialSpecialElement(Item.Type.ENLARGER);

namespace Tumblebox;

/// <summary>What nobody asks for shrinks.</summary>
public sealed class TutorialShrinker() : TutorialSpecialElement(Item.Type.SHRINKER);

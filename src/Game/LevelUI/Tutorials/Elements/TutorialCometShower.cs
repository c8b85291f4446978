namespace Tumblebox;

/// <summary>Comets clear the heap here and there.</summary>
public sealed class TutorialCometShower() : TutorialSpecialElement(Item.Type.COMET_SHOWER);

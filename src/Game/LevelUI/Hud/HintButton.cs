namespace Tumblebox;

/// <summary>Wanted when there is no magnet.</summary>
public sealed class HintButton() : BoosterButton(Boost.Type.HINT)
{
    [Part("HintButton")] Button m_button = null!;
    [Part("FreeHintButton")] Button m_freeButton = null!;

    protected override Button button => m_button;
    protected override Button freeButton => m_freeButton;
    protected override bool isBestHelp => !isShortOfTime && !hasMagnet && hasHint;
    protected override bool canHelp => isAnythingUnmarked;
}

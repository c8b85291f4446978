namespace Tumblebox;

/// <summary>Wanted when there is neither a magnet nor a plain hint.</summary>
public sealed class SuperHintButton() : BoosterButton(Boost.Type.SUPER_HINT)
{
    [Part("SuperHintButton")] Button m_button = null!;
    [Part("FreeSuperHintButton")] Button m_freeButton = null!;

    protected override Button button => m_button;
    protected override Button freeButton => m_freeButton;
    protected override bool isBestHelp => !isShortOfTime && !hasMagnet && !hasHint && hasSuperHint;
    protected override bool canHelp => isAnythingUnmarked;
}

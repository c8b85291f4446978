namespace Tumblebox;

/// <summary>Wanted when there is neither a magnet nor a plain hint.</summary>
public sealed class SuperHintButton() : BoosterButton("superHint")
{
    [Part("SuperHintButton")] Button m_button = null!;
    [Part("FreeSuperHintButton")] Button m_freeButton = null!;

    protected override Button button => m_button;
    protected override Button freeButton => m_freeButton;
    protected override int amount => player.superHints;
    protected override bool isBestHelp => !isShortOfTime && !hasMagnet && !hasHint && hasSuperHint;
}

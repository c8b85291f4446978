namespace Tumblebox;

/// <summary>The tabs at the edge that say what lurks in the heap, one for each kind of element.</summary>
public sealed class ElementCards : Component
{
    /// <summary>There is room for no more.</summary>
    public const int MAX_CARDS = 5;

    [Part] SceneObject m_layout = null!;
    ElementCard[] m_cards = [];

    protected override void Wake()
    {
        m_cards = [.. GetAllInChildren<ElementCard>(inactive: true)];
        foreach (var card in m_cards)
            card.Init();
    }

    protected override void Enable()
    {
        Level.OnStarted += OnLevelStarted;
        Level.OnResumed += OnLevelStarted;
        foreach (var card in m_cards)
            card.RegisterEventHandlers();
    }

    protected override void Disable()
    {
        Level.OnStarted -= OnLevelStarted;
        Level.OnResumed -= OnLevelStarted;
        foreach (var card in m_cards)
            card.ReleaseEventHandlers();
    }

    // A hidden card has no frames of its own.
    protected override void LateUpdate()
    {
        foreach (var card in m_cards)
        {
            if (card.dirty)
                card.Refresh();
        }
    }

    void OnLevelStarted(Level level)
    {
        m_layout.SetActive(Config.GetValue("game.elements.showCards", true));
        foreach (var card in m_cards)
            card.Load(level);
    }
}

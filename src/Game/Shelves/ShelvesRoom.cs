namespace Tumblebox;

/// <summary>What stands around the shelves takes part in the game.</summary>
public sealed class ShelvesRoom : Component
{
    /// <summary>Of the shelves' hop, from one to the next.</summary>
    const float WAVE_DELAY = 0.12f;

    [Part("Friends")] Animator m_friends = null!;
    [Part("Bulbs")] Animator m_bulbs = null!;
    [Part] SceneObject m_popperLeft = null!;
    [Part] SceneObject m_popperRight = null!;

    /// <summary>The last seconds have begun.</summary>
    public void Warn() => m_bulbs.Play("Alarm");

    protected override void Enable()
    {
        ShelvesLevel.OnStarted += OnLevelStarted;
        ShelvesLevel.OnCleared += OnCleared;
        ShelvesShelf.OnMatchEnded += OnMatchEnded;
    }

    protected override void Disable()
    {
        ShelvesLevel.OnStarted -= OnLevelStarted;
        ShelvesLevel.OnCleared -= OnCleared;
        ShelvesShelf.OnMatchEnded -= OnMatchEnded;
    }

    void Celebrate(bool isFeast)
    {
        m_popperLeft.SetActive(isFeast);
        m_popperRight.SetActive(isFeast);
    }

    void OnLevelStarted(ShelvesLevel level)
    {
        Celebrate(false);
        m_friends.Play("Look");
        m_bulbs.Play("Climb");
    }

    void OnMatchEnded(ShelvesShelf shelf, ShelvesItem[] items) => m_friends.Play("Cheer");

    void OnCleared(ShelvesLevel level)
    {
        Celebrate(true);
        m_friends.Play("Feast");
        m_bulbs.Play("Fair");
        foreach (var shelf in level.board.shelves.Where(static shelf => shelf.state == ShelvesShelf.State.IDLE))
            shelf.Praise(WAVE_DELAY * (shelf.row + shelf.column));
    }
}

namespace Tumblebox;

/// <summary>Home's way to a contest: how long it still runs, and the player's place at its side.</summary>
/// <param name="hidden">A status in which it isn't seen, to begin with.</param>
public abstract class ContestButton<TStatus>(TStatus hidden) : EventButton<TStatus>(hidden) where TStatus : struct, Enum
{
    [Part] PunchAnimation m_rank = null!;
    [Part] Label m_rankText = null!;
    int m_shownRank = int.MaxValue;

    /// <summary>Where it leads: made beforehand, so that nobody waits for it. Empty for a popup.</summary>
    protected virtual string screen => "";

    /// <summary>Something can be opened.</summary>
    protected abstract bool hasPrize { get; }

    /// <summary>The player has a place.</summary>
    protected abstract bool hasRank { get; }

    public override void Refresh()
    {
        base.Refresh();
        if (!shouldBeVisible)
            return;
        if (screen.Length > 0)
            ScreenManager.CacheScreen(screen);
        if (isUnsure)
            return;
        // A prize is seen when what led there has arrived. What has waited since before goes on waiting.
        look!.isAvailable = hasPrize && (collected == 0 || GetProgress(collected) >= 1);
        if (OnlineTimeManager.ready)
            look.isCounting = timeRemaining != null;
        ShowRank(force: true);
    }

    /// <param name="force">Also when it was worked out a moment ago.</param>
    /// <returns>Counted from 0.</returns>
    protected abstract int GetRank(bool force);

    /// <summary>The others don't wait while the player looks at home.</summary>
    protected override void Update()
    {
        base.Update();
        if (hasRank && OnlineTimeManager.ready)
            ShowRank(force: false);
    }

    void ShowRank(bool force)
    {
        if (!hasRank)
        {
            m_rank.sceneObject.SetActive(false);
            return;
        }
        var rank = GetRank(force) + 1;
        // A better one, like the first, is seen when what led there has arrived.
        if (collected > 0 && (rank < m_shownRank || !m_rank.sceneObject.activeSelf))
            return;
        m_rank.sceneObject.SetActive(true);
        if (rank == m_shownRank)
            return;
        if (rank < m_shownRank)
            m_rank.Animate();
        m_shownRank = rank;
        m_rankText.text = rank.ToString();
    }
}

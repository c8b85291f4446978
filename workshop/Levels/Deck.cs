namespace Tumblebox.Workshop;

/// <summary>Deals everything once before anything comes again.</summary>
sealed class Deck<T>(IEnumerable<T> cards, Random random)
{
    readonly T[] m_cards = [.. cards];
    readonly List<T> m_rest = [];

    public T Draw() => Draw(static _ => true);

    /// <summary>What doesn't fit now stays in the deck for later.</summary>
    public T Draw(Func<T, bool> fits)
    {
        if (!m_rest.Exists(card => fits(card)))
        {
            random.Shuffle(m_cards);
            m_rest.AddRange(m_cards);
        }
        var i = m_rest.FindIndex(card => fits(card));
        if (i < 0)
            throw new InvalidOperationException("Nothing in the deck fits.");
        var drawn = m_rest[i];
        m_rest.RemoveAt(i);
        return drawn;
    }
}

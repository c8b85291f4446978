namespace Tumblebox.Workshop;

/// <summary>Deals everything once before anything comes again.</summary>
sealed class Deck<T>(IEnumerable<T> cards, Random random)
{
    readonly T[] m_cards = [.. cards];
    readonly Queue<T> m_rest = new();

    public T Draw()
    {
        if (m_rest.Count == 0)
        {
            random.Shuffle(m_cards);
            foreach (var card in m_cards)
                m_rest.Enqueue(card);
        }
        return m_rest.Dequeue();
    }
}

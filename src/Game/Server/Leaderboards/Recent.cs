namespace Tumblebox;

/// <summary>A list that the server tells. It is good for a minute, whoever wants to see it meanwhile.</summary>
/// <param name="ask">Asks for it, and is told whether that worked.</param>
public sealed class Recent<T>(Action<Action<bool, T[]?>> ask)
{
    public const double FRESH_TIME = 60;

    readonly List<Action<bool>> m_waiting = [];
    double m_heardAt;

    /// <summary>As it was heard last; null before the first time.</summary>
    public T[]? data { get; private set; }
    public bool isFresh => data != null && Time.sinceStart - m_heardAt < FRESH_TIME;

    /// <param name="answer">Hears whether the list is fresh now: at once if it is, else when the server has answered.</param>
    public void Get(Action<bool> answer)
    {
        if (isFresh)
        {
            answer(true);
            return;
        }
        m_waiting.Add(answer);
        if (m_waiting.Count == 1)
            ask(OnAnswered);
    }

    /// <summary>It is no longer true.</summary>
    public void Forget() => data = null;

    void OnAnswered(bool success, T[]? heard)
    {
        if (success)
            (data, m_heardAt) = (heard, Time.sinceStart);
        var waiting = m_waiting.ToArray();
        m_waiting.Clear();
        foreach (var answer in waiting)
            Events.Raise(answer, success);
    }
}

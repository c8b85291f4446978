namespace Tumblebox;

/// <summary>Stands where the server should tell something and can't. As long as somebody looks at it, it asks again: nobody has to turn the page when the connection is back.</summary>
public sealed class OutOfReach : Component
{
    /// <summary>Longer than the server may take to answer.</summary>
    const float INTERVAL = 5;

    [Part] Label m_text = null!;
    Panel m_panel = null!;
    Action? m_question;
    float m_timer;
    bool m_isAwaited;

    /// <summary>Asks now, in the place of whatever was asked before.</summary>
    /// <param name="question">Calls <see cref="Release"/> with the answer, shows this object when there is none, and hides it when there is one.</param>
    /// <param name="isAwaited">The player can't do anything else meanwhile. That holds for the first time alone.</param>
    public void Ask(Action question, bool isAwaited)
    {
        m_question = question;
        m_isAwaited |= isAwaited;
        if (isAwaited)
            BusyOverlay.Show();
        question();
    }

    /// <summary>Lets the player go on.</summary>
    public void Release()
    {
        if (m_isAwaited)
            BusyOverlay.Hide();
        m_isAwaited = false;
    }

    protected override void Wake() => m_panel = GetInParents<Panel>()!;

    protected override void Enable() => Explain();

    protected override void Update()
    {
        m_timer += Time.unscaledDelta;
        if (m_timer < INTERVAL || !m_panel.IsInputEnabled())
            return;
        Explain();
        if (Device.isOnline)
            m_question?.Invoke();
    }

    void Explain()
    {
        m_timer = 0;
        TextLocalization.Show(m_text, ServerResponse.reasonID);
    }
}

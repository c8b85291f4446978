namespace Tumblebox;

/// <summary>Shows on the label beside it how much time is left, and writes there only when that reads differently.</summary>
public sealed class TimeLeft : Component
{
    /// <summary>When a connection comes back, it takes managers a moment to know the time again.</summary>
    const float END_IS_SURE = 0.5f;

    Label m_label = null!;
    Func<TimeSpan?> m_left = null!;
    TimeUtils.Form m_form;
    string m_sentenceID = "";
    string m_time = "";
    string m_text = "";
    string m_languageID = "";
    bool m_hasRun;
    float m_overFor;

    /// <summary>The time has run out while it was shown.</summary>
    public bool isOver => m_overFor >= END_IS_SURE;

    /// <summary>What has nothing to say any more then, and goes.</summary>
    public SceneObject? goesAtEnd { get; set; }

    /// <param name="left">Asked in every frame. While it answers null the label keeps its text, which may be anybody's.</param>
    /// <param name="sentenceID">A text of the tables with "{0}" for the time.</param>
    public static TimeLeft Show(Label label, Func<TimeSpan?> left, TimeUtils.Form form = TimeUtils.Form.LONG, string sentenceID = "")
    {
        var clock = label.Get<TimeLeft>();
        if (clock == null)
            clock = label.sceneObject.Add<TimeLeft>();
        (clock.m_label, clock.m_left, clock.m_form, clock.m_sentenceID, clock.m_time) = (label, left, form, sentenceID, "");
        (clock.m_hasRun, clock.m_overFor) = (false, 0);
        clock.Update();
        return clock;
    }

    /// <summary>What comes into sight doesn't say first what was so when it was seen last.</summary>
    protected override void Enable()
    {
        if (m_left != null)
            Update();
    }

    protected override void Update()
    {
        if (m_left() is not { } left)
            return;
        // What goes by the server's clock has no time left while that is out of reach. In truth nobody knows, and it must not look as if it were over.
        if (left <= TimeSpan.Zero && m_time.Length > 0 && !OnlineTimeManager.ready)
            return;
        m_hasRun |= left > TimeSpan.Zero;
        m_overFor = m_hasRun && left <= TimeSpan.Zero ? m_overFor + Time.unscaledDelta : 0;
        if (isOver && goesAtEnd != null)
            goesAtEnd.SetActive(false);
        Span<char> time = stackalloc char[TimeUtils.LONGEST];
        time = time[..TimeUtils.Write(time, left, m_form)];
        if (time.SequenceEqual(m_time) && m_label.text == m_text && m_languageID == StringManager.currentLanguageID)
            return;
        m_time = new(time);
        m_text = m_sentenceID.Length == 0 ? m_time : StringManager.FormatString(m_sentenceID, m_time) ?? m_time;
        m_languageID = StringManager.currentLanguageID;
        m_label.text = m_text;
    }
}

namespace Tumblebox;

/// <summary>Somebody's words, as high as they need, and how long ago that was.</summary>
public abstract class TeamChatSaidElement : TeamChatElement
{
    const float UPDATE_TIME_AGO_DURATION = 30;

    /// <summary>What a bubble needs above and below the words.</summary>
    const float AROUND_TEXT = 78;

    float m_timer;

    [Part] Label m_messageText = null!;
    [Part] Label m_timeAgoText = null!;
    [Part] PlayerFace m_face = null!;

    public override float height => m_messageText.rectTransform.size.Y + AROUND_TEXT;

    protected abstract Label nameText { get; }

    protected override void Refresh(bool isOther)
    {
        nameText.text = entry.nick;
        m_messageText.text = entry.text;
        m_face.Show(entry.nick);
        UpdateTimeAgoText();
        rectTransform.size = rectTransform.size with { Y = height };
    }

    protected override void Update()
    {
        m_timer += Time.delta;
        if (m_timer > UPDATE_TIME_AGO_DURATION)
            UpdateTimeAgoText();
    }

    void UpdateTimeAgoText()
    {
        m_timer = 0;
        m_timeAgoText.text = StringManager.FormatString("teamChatMessageTimeAgoText", TimeUtils.FormatTimeSpanMedium(OnlineTimeManager.utcNow - entry.createdAt))!;
    }
}

namespace Tumblebox;

/// <summary>A line of the chat as the player sees it come, stay and go.</summary>
sealed class TeamChatLine(TeamChatReadEntryResponse entry, bool isNew)
{
    const float ARRIVING_TIME = 0.25f;
    const float DESTROY_ANIM_TIME = 0.7f;

    float m_timer;

    public TeamChatReadEntryResponse entry { get; } = entry;
    public bool isArriving { get; private set; } = isNew;
    public bool isLeaving { get; private set; }
    public bool isGone => isLeaving && m_timer >= DESTROY_ANIM_TIME;

    /// <summary>How much of its room it has, 0 to 1.</summary>
    public float presence => isLeaving ? Easing.Apply(1, 0, m_timer, DESTROY_ANIM_TIME, Easing.Type.IN_CUBIC) : isArriving ? Easing.Apply(0, 1, m_timer, ARRIVING_TIME, Easing.Type.OUT_QUADRATIC) : 1;

    public void Leave()
    {
        if (!isLeaving)
            (isLeaving, isArriving, m_timer) = (true, false, 0);
    }

    /// <summary>True while it moves.</summary>
    public bool Move(float time)
    {
        if (!isArriving && !isLeaving)
            return false;
        m_timer += time;
        isArriving &= m_timer < ARRIVING_TIME;
        return true;
    }
}

namespace Tumblebox;

/// <summary>Shows how many coins the player has. Coins that are on their way to it are counted as they arrive; those that are spent go at once.</summary>
public sealed class CoinCounter : Component
{
    public enum State { IDLE, INCREMENTING }

    const float FEEDBACK_COINS_ANIMATION_TOTAL_TIME = 0.68f;

    State m_state;
    float m_timer = -1;
    int m_displayedValue = -1;
    int m_balance;
    int m_animationStartDisplayedValue;
    int m_animationAmountToAdd;
    Action? m_animationFinishCallback;
    bool m_autoUpdate = true;

    public Label? text { get; set; }

    public bool isCounting => m_state == State.INCREMENTING;

    /// <summary>Follows the player's coins by itself; switched on, it catches up at once.</summary>
    public bool autoUpdate
    {
        get => m_autoUpdate;
        set
        {
            m_autoUpdate = value;
            if (value && isActiveAndEnabled)
                Refresh();
        }
    }

    public void Refresh()
    {
        if (Profile.player.coins != m_displayedValue)
            Set(Profile.player.coins);
    }

    public void Set(int count)
    {
        m_displayedValue = count;
        text!.text = $"{count}";
    }

    /// <summary>Counts on from the number that is shown.</summary>
    /// <param name="callback">When it has arrived.</param>
    public void AnimateCounting(int countToAdd, Action? callback)
    {
        m_animationAmountToAdd = countToAdd;
        m_animationFinishCallback = callback;
        SetState(State.INCREMENTING);
    }

    public void SetState(State state)
    {
        m_state = state;
        m_timer = state == State.IDLE ? -1 : 0;
        if (state == State.INCREMENTING)
            m_animationStartDisplayedValue = m_displayedValue;
    }

    protected override void Enable()
    {
        // What was being counted when it went out of sight has arrived since, and some of it may be spent.
        SetState(State.IDLE);
        m_balance = Profile.player.coins;
        if (autoUpdate)
            Refresh();
    }

    protected override void Update()
    {
        FollowSpending();
        if (m_state == State.INCREMENTING)
            CountOn();
        else if (autoUpdate)
            Refresh();
    }

    void FollowSpending()
    {
        var spent = m_balance - Profile.player.coins;
        m_balance = Profile.player.coins;
        if (autoUpdate || spent <= 0)
            return;
        m_animationStartDisplayedValue -= spent;
        Set(Math.Max(0, m_displayedValue - spent));
    }

    void CountOn()
    {
        // Some of what arrives may be spent already.
        var target = Math.Min(Profile.player.coins, m_animationStartDisplayedValue + m_animationAmountToAdd);
        if (m_displayedValue < target)
        {
            Set(Math.Min(target, m_animationStartDisplayedValue + (int)(m_timer * m_animationAmountToAdd / FEEDBACK_COINS_ANIMATION_TOTAL_TIME)));
            m_timer += Time.unscaledDelta;
            return;
        }
        var callback = m_animationFinishCallback;
        m_animationFinishCallback = null;
        SetState(State.IDLE);
        callback?.Invoke();
    }
}

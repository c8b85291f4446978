namespace Tumblebox;

/// <summary>The gift of one day: wrapped until its day comes, and open for good afterwards.</summary>
public sealed class DailyBonusPopupElement : Component
{
    public enum State { PAST, CURRENT_PRE_DELAY, CURRENT_IDLE, CURRENT_DONE, FUTURE }

    const float PRE_DELAY = 1.25f;
    const float REWARD_SCALE = 0.8f;

    [Part] SceneObject m_past = null!;
    [Part] SceneObject m_today = null!;
    [Part] SceneObject m_later = null!;
    [Part] SceneObject m_joy = null!;
    [Part("Past/Title")] Label m_pastTitle = null!;
    [Part("Today/Title")] Label m_todayTitle = null!;
    [Part("Later/Title")] Label m_laterTitle = null!;
    [Part] SceneObject m_checkmarkIcon = null!;
    [Part] Transform m_rewardContainer = null!;
    [Part("RewardContainer")] Animator m_rewardAnimator = null!;
    int m_day;
    float m_timer;

    public State state { get; private set; }

    /// <param name="day">Counted from the player's first gift, which is 0.</param>
    public void Init(int day)
    {
        m_day = day;
        ReadOnlySpan<Label> titles = [m_pastTitle, m_todayTitle, m_laterTitle];
        foreach (var title in titles)
            TextLocalization.Show(title, "dailyBonusPopupDayFormat", day + 1);
        foreach (var button in GetAllInChildren<Button>(inactive: true))
            button.AddListener(OnButtonClicked);
        SetState(day < Profile.dailyBonus.daysCollected ? State.PAST : State.FUTURE);
        TryToBegin();
    }

    /// <summary>True when its gift can be taken from now on.</summary>
    public bool TryToBegin()
    {
        if (state != State.FUTURE || m_day != Profile.dailyBonus.daysCollected || !DailyBonusManager.CanClaim())
            return false;
        SetState(State.CURRENT_PRE_DELAY);
        return true;
    }

    protected override void Update()
    {
        m_timer += Time.unscaledDelta;
        if (state == State.CURRENT_PRE_DELAY && m_timer >= PRE_DELAY)
            SetState(State.CURRENT_IDLE);
    }

    void OnButtonClicked()
    {
        if (state is not (State.CURRENT_PRE_DELAY or State.CURRENT_IDLE))
            return;
        DailyBonusManager.Claim();
        SoundEffectManager.Play("dailyBonusCollect");
        SetState(State.CURRENT_DONE);
        m_rewardAnimator.Play("Land");
        // It flies over the other days.
        transform.SetAsLastSibling();
        m_joy.SetActive(true);
    }

    void SetState(State next)
    {
        (state, m_timer) = (next, 0);
        var isOpen = next is State.PAST or State.CURRENT_DONE;
        m_past.SetActive(isOpen);
        m_checkmarkIcon.SetActive(next == State.PAST);
        m_today.SetActive(next is State.CURRENT_PRE_DELAY or State.CURRENT_IDLE);
        m_later.SetActive(next == State.FUTURE);
        if (isOpen && m_rewardContainer.childCount == 0)
        {
            foreach (var reward in DailyBonusManager.rewards[m_day % DailyBonusManager.TOTAL_DAYS] ?? [])
                RewardElement.Create(m_rewardContainer, reward, REWARD_SCALE, hideCaption: true, hideSymbols: true);
        }
    }
}

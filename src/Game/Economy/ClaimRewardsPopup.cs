namespace Tumblebox;

/// <summary>Hands over up to three rewards in a small window. Any tap takes them.</summary>
public sealed class ClaimRewardsPopup : Popup
{
    public enum State { IDLE, COLLECTING, DELAY, DONE }

    const float DELAY_DURATION = 0;
    const string CLAIM_BUTTON = "ClaimButton";

    [Part] SceneObject m_frame = null!;
    [Part] SceneObject m_singleReward = null!;
    [Part] SceneObject m_doubleRewards = null!;
    [Part] SceneObject m_tripleRewards = null!;
    [Part] SceneObject m_giftIcon = null!;
    [Part] SceneObject m_levelChestIcon = null!;
    [Part] SceneObject m_starChestIcon = null!;

    State m_state;
    float m_timer;
    string m_rewardType = "";
    string m_transactionName = "";
    Reward[] m_currRewards = [];

    protected override Transform animatingElement => m_frame.transform;

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        if (param is not { Count: > 0 })
            return;
        m_rewardType = GetParam(param, "reward_type", "");
        (var icon, m_transactionName, var rewards) = m_rewardType switch
        {
            "gift" => (m_giftIcon, "notificationReward", RewardManager.GetComeBackRewards()),
            "level_chest" => (m_levelChestIcon, "levelChest", RewardManager.GetRewards("levelChest")),
            // Its presents have a reveal of their own.
            "stars_tournament" => (m_starChestIcon, "", null),
            _ => (m_starChestIcon, "starChest", RewardManager.GetRewards("starChest")),
        };
        m_currRewards = rewards ?? [];
        foreach (var other in (ReadOnlySpan<SceneObject>)[m_giftIcon, m_levelChestIcon, m_starChestIcon])
            other.SetActive(other == icon);
        ShowRewards();
        SetState(State.IDLE);
    }

    protected override void OnUpdate()
    {
        m_timer += Time.unscaledDelta;
        if (m_state == State.IDLE && Input.IsPressed(Key.ESCAPE))
        {
            Input.Consume(Key.ESCAPE);
            OnClick(CLAIM_BUTTON);
        }
        else if (m_state == State.COLLECTING)
        {
            SetState(State.DELAY);
        }
        else if (m_state == State.DELAY && m_timer >= DELAY_DURATION)
        {
            SetState(State.DONE);
        }
    }

    protected override void OnButtonClicked(string name)
    {
        if (m_state != State.IDLE)
            return;
        RewardManager.Claim(m_currRewards, m_transactionName);
        SetState(State.COLLECTING);
    }

    protected override void Paused(bool isPaused)
    {
        if (!isPaused || m_state != State.IDLE)
            return;
        RewardManager.Claim(m_currRewards, m_transactionName);
        SetState(State.DONE);
    }

    void ShowRewards()
    {
        var layout = m_currRewards.Length switch { 1 => m_singleReward, 2 => m_doubleRewards, _ => m_tripleRewards };
        foreach (var other in (ReadOnlySpan<SceneObject>)[m_singleReward, m_doubleRewards, m_tripleRewards])
            other.SetActive(other == layout);
        for (var i = 0; i < Math.Min(m_currRewards.Length, layout.transform.children.Count); i++)
            RewardElement.Fill(layout.transform.children[i], [m_currRewards[i]], hideCaption: false);
    }

    void SetState(State state)
    {
        m_state = state;
        m_timer = 0;
        if (state == State.DONE)
            Close(false, "reward_type", m_rewardType);
    }
}

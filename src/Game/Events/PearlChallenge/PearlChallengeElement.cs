namespace Tumblebox;

/// <summary>A shell with something for sale. It shuts and falls asleep when that was bought.</summary>
public sealed class PearlChallengeElement : Component
{
    [Part("this")] Animator m_animator = null!;
    [Part("this")] Button m_button = null!;
    [Part] SceneObject m_active = null!;
    [Part] SceneObject m_collected = null!;
    [Part] RewardElement m_rewardElement = null!;
    [Part("Price/Text")] Label m_price = null!;
    [Part] Toast m_tooltip = null!;

    /// <summary>What is golden when the pearls are enough.</summary>
    [Part("Gold")] SceneObject[] m_gold = null!;
    Action<PearlChallengeElement, int> m_clickCallback = null!;
    int m_saleNum;

    /// <summary>What lies in it.</summary>
    public Reward[] rewards { get; private set; } = [];

    public void Init(Action<PearlChallengeElement, int> clickCallback, int saleNum, bool isCollected)
    {
        (m_clickCallback, m_saleNum) = (clickCallback, saleNum);
        m_button.RemoveAllListeners();
        if (!isCollected)
            m_button.AddListener(OnClicked);
        m_active.SetActive(!isCollected);
        m_collected.SetActive(isCollected);
        m_price.text = PearlChallengeManager.GetSalePrice(saleNum).ToString();
        rewards = PearlChallengeManager.GetRewards($"{saleNum + 1}");
        if (rewards is [var reward])
            m_rewardElement.Init(reward, hideCaption: true, hideSymbols: false);
        ShowWhetherAffordable();
    }

    public void ShowWhetherAffordable()
    {
        foreach (var part in m_gold)
            part.SetActive(Profile.pearlChallenge.pearlsCollected >= PearlChallengeManager.GetSalePrice(m_saleNum));
    }

    /// <summary>What was in it jumps out, then the shell falls asleep.</summary>
    public void AnimateCollected(Action callback)
    {
        m_button.RemoveAllListeners();
        m_collected.SetActive(true);
        m_animator.Play("PearlChallengeStoreElementTransition");
        StartRoutine(Finish());

        System.Collections.IEnumerator Finish()
        {
            yield return Wait.RealSeconds(m_animator.stateLength);
            m_active.SetActive(false);
            callback();
        }
    }

    public void ShowTooltip()
    {
        m_animator.Play("TooDear");
        m_tooltip.transform.SetAsLastSibling();
        m_tooltip.Animate(0);
        m_tooltip.Play();
    }

    public void HideTooltip()
    {
        m_tooltip.Stop();
        m_tooltip.Animate(0);
    }

    void OnClicked() => m_clickCallback(this, m_saleNum);
}

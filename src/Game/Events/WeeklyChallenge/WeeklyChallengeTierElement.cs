namespace Tumblebox;

/// <summary>A tier of the week: its prize on a board that is nailed to the giraffe's neck.</summary>
public sealed class WeeklyChallengeTierElement : Component
{
    const string TEMPLATE_PATH = "Prefabs/UI/Elements/WeeklyChallengeTierElement";

    /// <summary>Of a piece of neck: they lie on each other without a gap.</summary>
    public const float HEIGHT = 192;

    const float SMALL = 0.5f;

    /// <summary>Where further prizes stand on the large board, which has no lock.</summary>
    const float MORE_ON_CURRENT = -130;

    [Part] SceneObject m_locked = null!;
    [Part] SceneObject m_current = null!;
    [Part] SceneObject m_open = null!;
    [Part] SceneObject m_numBg = null!;
    [Part] SceneObject m_numBgCurrent = null!;
    [Part] Label m_numText = null!;
    [Part] Label m_numTextCurrent = null!;
    [Part] SceneObject m_lockerStackTop = null!;
    [Part] SceneObject m_lockerStackMiddle = null!;
    [Part] SceneObject m_lockerStackBottom = null!;
    [Part] RewardElement m_rewardElement = null!;
    [Part] RewardElement m_currentRewardElement = null!;
    [Part] RectTransform m_moreRewards = null!;
    [Part] SceneObject m_climber = null!;

    public static WeeklyChallengeTierElement Create(Transform parent) => ResourcesManager.Load<Template>(TEMPLATE_PATH)!.Create(parent).Get<WeeklyChallengeTierElement>()!;

    /// <param name="index">Of this tier; the first is 0, as for the present one.</param>
    public void Init(WeeklyChallengeTierProperties config, int index, int current, int count)
    {
        m_locked.SetActive(current < index);
        m_current.SetActive(index == current);
        m_open.SetActive(index < current);
        m_numBg.SetActive(index != current);
        m_numBgCurrent.SetActive(index == current);
        m_climber.SetActive(index == current);
        m_numText.text = m_numTextCurrent.text = (index + 1).ToString();
        m_lockerStackTop.SetActive(index == count - 1);
        m_lockerStackMiddle.SetActive(index > 0 && index < count - 1);
        m_lockerStackBottom.SetActive(index == 0);
        var rewards = index < current ? [] : RewardManager.GetRewards(config.reward) ?? [];
        m_rewardElement.sceneObject.SetActive(rewards.Length > 0 && index != current);
        m_currentRewardElement.sceneObject.SetActive(rewards.Length > 0 && index == current);
        if (rewards.Length > 0)
            (index == current ? m_currentRewardElement : m_rewardElement).Init(rewards[0], hideCaption: false, hideSymbols: false);
        if (index == current)
            m_moreRewards.anchoredPosition = m_moreRewards.anchoredPosition with { X = MORE_ON_CURRENT };
        foreach (var reward in rewards.Skip(1))
            RewardElement.Create(m_moreRewards, reward, SMALL, hideCaption: true);
    }
}

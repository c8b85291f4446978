/*
 * Draws one reward with a prefab that holds the parts for all kinds at once. Create makes an
 * element from the template, Fill empties a row and creates new ones in it, and Show reuses
 * elements that already stand in their places. All three end in Init, which hides every kind's
 * parts and then switches on those that the reward's type needs, so an element can be given
 * another reward at any time.
 */
namespace Tumblebox;

/// <summary>One reward wherever rewards are listed: what it is, and how much of it.</summary>
public sealed class RewardElement : Component
{
    const string TEMPLATE_PATH = "Prefabs/UI/Elements/RewardElement";

    [Part] SceneObject m_magnetIcon = null!;
    [Part] SceneObject m_hintIcon = null!;
    [Part] SceneObject m_superHintIcon = null!;
    [Part] SceneObject m_freezeTimeIcon = null!;
    [Part] SceneObject m_chargedFanIcon = null!;
    [Part] SceneObject m_extraTimeIcon = null!;
    [Part] SceneObject m_superLightningIcon = null!;
    /// <summary>
    /// Shared by two uses: the count of a boost, and the minutes of unlimited lives.
    /// </summary>
    [Part] Label m_rewardAmountText = null!;
    [Part] SceneObject m_coinReward = null!;
    [Part] Label m_coinRewardText = null!;
    [Part("CaptionConatiner")] SceneObject m_coinsCaption = null!;
    [Part] SceneObject m_livesReward = null!;
    [Part] Label m_livesRewardText = null!;
    [Part] SceneObject m_unlimitedLivesSymbol = null!;
    [Part] SceneObject m_unlimitedBoostIcon = null!;
    [Part] Label m_unlimitedBoostText = null!;
    [Part] SceneObject m_doubleWeekly = null!;
    [Part] Picture m_doubleWeeklyIcon = null!;
    [Part] Label m_doubleWeeklyRewardText = null!;

    public static RewardElement Create(Transform parent, Reward reward, float scale = 1, bool hideCaption = false, bool hideSymbols = false)
    {
        // The template must exist and carry this component; nothing here checks for it.
        var element = ResourcesManager.Load<Template>(TEMPLATE_PATH)!.Create(parent).Get<RewardElement>()!;
        element.transform.localScale = new(scale);
        element.transform.localPosition = Vector3.Zero;
        element.Init(reward, hideCaption, hideSymbols);
        return element;
    }

    /// <summary>Puts these in a row or bubble, in place of what it showed.</summary>
    public static void Fill(Transform row, Reward[] rewards, bool hideCaption = true, bool hideSymbols = false)
    {
        // At once: what lies around the row goes by its width.
        while (row.childCount > 0)
            row.GetChild(0).DestroyNow();
        foreach (var reward in rewards)
            Create(row, reward, hideCaption: hideCaption, hideSymbols: hideSymbols);
    }

    /// <summary>Each in a place of its own; those that are left over are hidden.</summary>
    public static void Show(RewardElement[] places, Reward[] rewards, bool hideSymbols)
    {
        // Goes by the places, not the rewards: with 4 places and 2 rewards the last two are
        // switched off, and with 5 rewards the fifth isn't shown.
        for (var i = 0; i < places.Length; i++)
        {
            places[i].sceneObject.SetActive(i < rewards.Length);
            if (i < rewards.Length)
                places[i].Init(rewards[i], hideCaption: true, hideSymbols);
        }
    }

    /// <param name="hideCaption">Coins come without their name.</param>
    /// <param name="hideSymbols">"3" in place of "x3".</param>
    public void Init(Reward reward, bool hideCaption, bool hideSymbols)
    {
        // The element may have shown something else before. Without this, a magnet after unlimited
        // lives would still have the lives and their symbol beside it.
        HideAll();
        var amount = reward.amount.ToString();
        switch (reward.type)
        {
            case Reward.Type.COIN:
                m_coinReward.SetActive(true);
                m_coinsCaption.SetActive(!hideCaption);
                m_coinRewardText.text = amount;
                break;
            case Reward.Type.LIFE or Reward.Type.REFILL_LIFE:
                m_livesReward.SetActive(true);
                // UNLIMITED_LIFE turns this label off and HideAll doesn't touch it, so a reused
                // element needs it turned on again.
                m_livesRewardText.enabled = true;
                m_livesRewardText.text = $"+{amount}";
                break;
            case Reward.Type.UNLIMITED_LIFE:
                m_livesReward.SetActive(true);
                m_unlimitedLivesSymbol.SetActive(true);
                // The symbol takes the place of the number, and the minutes go to the common
                // amount label instead.
                m_livesRewardText.enabled = false;
                ShowAmount(GetDuration(reward));
                break;
            case Reward.Type.DOUBLE_WEEKLY:
                m_doubleWeekly.SetActive(true);
                m_doubleWeeklyRewardText.text = GetDuration(reward);
                ShowWeeklyToy();
                break;
            case Reward.Type.UNLIMITED_EXTRA_TIME or Reward.Type.UNLIMITED_CHARGED_FAN or Reward.Type.UNLIMITED_SUPER_LIGHTNING:
                // Never null for these three: GetIcon gives them the same icon as the boost that
                // is counted. The badge and the label of its own tell them apart.
                GetIcon(reward.type)!.SetActive(true);
                m_unlimitedBoostIcon.SetActive(true);
                m_unlimitedBoostText.sceneObject.SetActive(true);
                m_unlimitedBoostText.text = GetDuration(reward);
                break;
            default:
                // NONE ends here and leaves the element with all its parts hidden. The other kinds
                // that have no icon were handled above.
                if (GetIcon(reward.type) == null)
                    break;
                GetIcon(reward.type)!.SetActive(true);
                ShowAmount(hideSymbols ? amount : $"x{amount}");
                break;
        }
    }

    /// <summary>Of what is given for a time.</summary>
    public static string GetDuration(Reward reward) => $"{reward.amount}{StringManager.GetString("timeAbbreviatedMinutes")}";

    /// <summary>
    /// Leaves out the coin caption and the lives label, because the cases that use them set them
    /// either way. Any other part that a case only switches on has to be listed here, or it stays
    /// visible when the element is reused.
    /// </summary>
    void HideAll()
    {
        ReadOnlySpan<SceneObject> parts =
        [
            m_magnetIcon, m_hintIcon, m_superHintIcon, m_freezeTimeIcon, m_chargedFanIcon, m_extraTimeIcon, m_superLightningIcon,
            m_coinReward, m_livesReward, m_unlimitedLivesSymbol, m_unlimitedBoostIcon, m_unlimitedBoostText.sceneObject, m_doubleWeekly,
        ];
        foreach (var part in parts)
            part.SetActive(false);
        // Only the label is disabled, not its object, so ShowAmount has to enable it again.
        m_rewardAmountText.enabled = false;
    }

    void ShowAmount(string text)
    {
        m_rewardAmountText.enabled = true;
        m_rewardAmountText.text = text;
    }

    /// <summary>
    /// Shows the item that the current weekly challenge asks for. Without a challenge, or when its
    /// item is unknown, the picture keeps the sprite it had.
    /// </summary>
    void ShowWeeklyToy()
    {
        if (WeeklyChallengeManager.GetCurrentChallengeProperties() is { } challenge && ItemManager.GetProperties(challenge.goalItem) is { } toy)
            m_doubleWeeklyIcon.sprite = ResourcesManager.Load<Sprite>(toy.portrait);
    }

    /// <summary>
    /// Names every kind and has no fallback: a type newly added to the enum throws here, by way of
    /// Init's default case, until it gets a line. Null means that the kind has no boost icon.
    /// </summary>
    SceneObject? GetIcon(Reward.Type type) => type switch
    {
        Reward.Type.MAGNET => m_magnetIcon,
        Reward.Type.HINT => m_hintIcon,
        Reward.Type.SUPER_HINT => m_superHintIcon,
        Reward.Type.FREEZE_TIME => m_freezeTimeIcon,
        Reward.Type.EXTRA_TIME or Reward.Type.UNLIMITED_EXTRA_TIME => m_extraTimeIcon,
        Reward.Type.CHARGED_FAN or Reward.Type.UNLIMITED_CHARGED_FAN => m_chargedFanIcon,
        Reward.Type.SUPER_LIGHTNING or Reward.Type.UNLIMITED_SUPER_LIGHTNING => m_superLightningIcon,
        Reward.Type.NONE or Reward.Type.COIN or Reward.Type.LIFE or Reward.Type.REFILL_LIFE or Reward.Type.UNLIMITED_LIFE or Reward.Type.DOUBLE_WEEKLY => null,
    };
}

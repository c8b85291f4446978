using System.Collections;

namespace Tumblebox;

/// <summary>
/// What giving up the level costs, in up to three pictures: the run of a challenge, what was collected, the crown. Each try to give up pushes the
/// next one in.
/// </summary>
public sealed class LostItemsPanel : LossPanel
{
    public enum LostItemsType
    {
        LIVES,
        STARS,
        PEARLS,
        COINS,
        WEEKLY_CHALLENGE,
        TEAM_CHEST_KEYS,
        PICTURE_EVENT_ITEMS,
        DECORATION_EVENT_ITEM,
        HOLIDAY_CHALLENGE_ITEMS,
    }

    public enum Phase { NONE, CHALLENGES, REGULAR, CROWN_RUSH }

    public readonly record struct LostItem(LostItemsType type, int amount);

    const int MAX_LOST_ITEMS = 4;

    /// <summary>What is sure to be lost only stands beside a few other things.</summary>
    const int MOST_BEFORE_LIVES = 2;

    const string SWITCH_CHALLENGES = "LostItemsSwitchChallenges";
    const string SWITCH = "LostItemsSwitch";
    const string WIN_STREAK_PROGRESS = "LostItemsWinStreakProgress";

    /// <summary>Until the crown's picture has come to rest.</summary>
    const float WIN_STREAK_DELAY = 0.59f;

    readonly List<LostItem> m_lostItems = [];
    readonly Queue<Phase> m_phases = [];

    [Part("this")] Animator m_animator = null!;
    [Part("LoseItemElement")] LostItemElement[] m_elements = null!;
    [Part] SceneObject m_crownLostItems = null!;
    [Part] Animator m_loseWinStreak = null!;
    [Part("CrownIcon")] SceneObject[] m_crownIcons = null!;
    [Part("TimeUpIcon/AmountText")] Label m_clockAmount = null!;
    [Part("LightningIcon/AmountText")] Label m_lightningAmount = null!;
    [Part] SceneObject m_firstTryChallengeIllustration = null!;
    [Part("FirstTryChallengeIllustration/AmountText")] Label m_firstTryCoinReward = null!;
    [Part] SceneObject m_noLossRaceIllustration = null!;
    [Part("TooltipContainer")] SceneObject m_noLossTooltipRewards = null!;
    [Part("RewardElement")] RewardElement[] m_noLossRewardsElements = null!;
    Phase m_currentPhase;
    int m_pearlsCollected;
    int m_coinsCollected;
    bool m_hasFirstTry;
    bool m_hasNoLoss;
    bool m_hasWinStreak;

    public override int itemsCount => m_lostItems.Count;

    static int crownLevel => CrownRushManager.currentLevel;

    /// <summary>The more wins in a row, the fuller the bar from which they drop.</summary>
    static float winStreakTime => crownLevel is >= 1 and <= 4 ? 1 - crownLevel / 4f : 1;

    public override void OnShow(int pearlsCollected, int coinsCollected)
    {
        (m_pearlsCollected, m_coinsCollected) = (pearlsCollected, coinsCollected);
        Refresh();
    }

    public override void Refresh()
    {
        InitLostItems();
        CreateOrderedPhases();
        FillLostItems();
    }

    public override bool TryPlayNext(bool firstStep)
    {
        if (!m_phases.TryDequeue(out m_currentPhase))
            return false;
        m_noLossTooltipRewards.SetActive(m_currentPhase == Phase.CHALLENGES && m_hasNoLoss);
        if (m_currentPhase == Phase.CROWN_RUSH)
        {
            Play(SWITCH, 1);
            if (m_hasWinStreak)
                StartRoutine(DropWinStreak());
        }
        else
        {
            Play(m_currentPhase == Phase.REGULAR && firstStep ? SWITCH : SWITCH_CHALLENGES, firstStep ? 0 : 1);
        }
        return true;
    }

    public override void SetToPhaseAndPause()
    {
        if (m_currentPhase == Phase.NONE)
            return;
        var isLast = m_currentPhase == Phase.CROWN_RUSH;
        Play(m_currentPhase == Phase.CHALLENGES ? SWITCH_CHALLENGES : SWITCH, 0, isLast ? 1 : 0);
        if (isLast && m_hasWinStreak)
            ShowWinStreak();
    }

    void Play(string state, float speed, float time = 0)
    {
        m_animator.speed = speed;
        m_animator.Play(state, time);
    }

    void InitLostItems()
    {
        m_hasFirstTry = FirstTryChallengeManager.isAtStake;
        m_hasNoLoss = !m_hasFirstTry && NoLossRaceManager.isAtStake;
        m_hasWinStreak = WinStreakManager.IsWinStreakKnownAsActive();
        m_lostItems.Clear();
        Add(LostItemsType.WEEKLY_CHALLENGE, WeeklyChallengeManager.levelItemsCollected, WeeklyChallengeManager.IsChallengeActive());
        // These would count even if their event can't be reached now.
        Add(LostItemsType.HOLIDAY_CHALLENGE_ITEMS, HolidayChallengeManager.currencyCollectCount);
        Add(LostItemsType.PICTURE_EVENT_ITEMS, PictureEventManager.collectCount);
        Add(LostItemsType.DECORATION_EVENT_ITEM, DecorationEventManager.currencyCollectCount);
        Add(LostItemsType.TEAM_CHEST_KEYS, TeamChestManager.teamChestKeyCollectCount, TeamChestManager.IsTeamChestActive());
        Add(LostItemsType.PEARLS, m_pearlsCollected);
        Add(LostItemsType.COINS, m_coinsCollected, m_pearlsCollected < 1);
        Add(LostItemsType.LIVES, 1, !LivesManager.isUsedUnlimitedLives && m_lostItems.Count <= MOST_BEFORE_LIVES);
        Add(LostItemsType.STARS, 1, m_lostItems.Count < MAX_LOST_ITEMS);

        void Add(LostItemsType type, int amount, bool isLost = true)
        {
            if (isLost && amount > 0)
                m_lostItems.Add(new(type, amount));
        }
    }

    void CreateOrderedPhases()
    {
        m_phases.Clear();
        if (m_hasFirstTry || m_hasNoLoss)
            m_phases.Enqueue(Phase.CHALLENGES);
        m_phases.Enqueue(Phase.REGULAR);
        if (crownLevel > 0)
            m_phases.Enqueue(Phase.CROWN_RUSH);
    }

    void FillLostItems()
    {
        for (var i = 0; i < m_elements.Length; i++)
        {
            m_elements[i].sceneObject.SetActive(i < m_lostItems.Count);
            if (i < m_lostItems.Count)
                m_elements[i].Show(m_lostItems[i]);
        }
        FillChallenges();
        m_loseWinStreak.sceneObject.SetActive(m_hasWinStreak);
        m_crownLostItems.SetActive(!m_hasWinStreak);
        if (crownLevel > 0)
            FillCrown();
        TryPlayNext(firstStep: true);
    }

    void FillChallenges()
    {
        m_firstTryChallengeIllustration.SetActive(m_hasFirstTry);
        m_noLossRaceIllustration.SetActive(m_hasNoLoss);
        m_firstTryCoinReward.text = FirstTryChallengeManager.GetGrandPrizeText();
        if (!m_hasNoLoss || NoLossRaceManager.GetRewards(Profile.noLossRace.tieridx) is not { } rewards)
            return;
        RewardElement.Show(m_noLossRewardsElements, rewards, hideSymbols: true);
    }

    void FillCrown()
    {
        if (m_hasWinStreak)
        {
            ShowWinStreak();
            return;
        }
        for (var i = 0; i < m_crownIcons.Length; i++)
            m_crownIcons[i].SetActive(i + 1 == Math.Min(crownLevel, m_crownIcons.Length));
        if (CrownRushManager.prizes.GetValueOrDefault(crownLevel) is not { } prize)
            return;
        m_clockAmount.text = $"{prize.clockAmount}";
        m_lightningAmount.text = $"{prize.lightningBoltAmount}";
    }

    void ShowWinStreak()
    {
        m_loseWinStreak.speed = 0;
        m_loseWinStreak.Play(WIN_STREAK_PROGRESS, winStreakTime);
    }

    IEnumerator DropWinStreak()
    {
        yield return Wait.RealSeconds(WIN_STREAK_DELAY);
        m_loseWinStreak.speed = 1;
    }
}

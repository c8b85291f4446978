using System.Collections;
using System.Collections.Immutable;

namespace Tumblebox;

/// <summary>
/// The islands, one above the other, and who stands where. The player's is seen in the lower half with the next ones above it. An island is made when it
/// first comes near, one a frame, and off while it is far away.
/// </summary>
public sealed class FirstTryChallengeMap : Component
{
    const int MAX_ACTIVE_BOTS_ON_ISLAND = 26;
    const int MAX_LOSING_BOTS_ON_ISLAND = 3;

    /// <summary>The first of them stands at most so far back.</summary>
    const int MAX_LOSS_BOTS_POSITION = 10;

    /// <summary>Of those who leave with a prize.</summary>
    const int MAX_QUITTERS = 7;

    /// <summary>A card that never lands must not hold up the player.</summary>
    const float SAFETY_DURATION = 4;
    const float BOTS_DELAY = 0.5f;
    const float LOSING_BOTS_DELAY = 0.9f;
    const float CHECK_POINT_DELAY = 0.05f;
    const float SMOOTH_SCROLL_DURATION = 2;
    const float TOOLTIP_DURATION = 3;

    /// <summary>Where the first island lies, how far they are apart, and what is above the last one.</summary>
    const float BOTTOM = 500;
    const float SPACING = 450;
    const float ASIDE = 60;
    const float MIDDLE = 36;
    const float TOP = 960;

    /// <summary>For the words above an island, and the screen's title over them.</summary>
    const float ROOM_FOR_WORDS = 680;

    /// <summary>How far an island reaches above and below its ground.</summary>
    const float REACH = 480;

    /// <summary>The sky behind the islands goes by so much more slowly.</summary>
    const float SKY_SPEED = 0.5f;

    static readonly ImmutableArray<(int x, int y)> LOSS_POINTS = [(-330, -150), (372, -90), (330, -290)];

    [Part("this")] ScrollView m_scrollView = null!;
    [Part] RectTransform m_world = null!;
    [Part] RectTransform m_sky = null!;
    [Part] Transform m_islandsContainer = null!;
    [Part] Transform m_fallingContainer = null!;
    [Part("IslandCheckpoint0")] FirstTryChallengeCheckPoint[] m_checkPoints = null!;
    [Part] RectTransform m_tooltipsContainer = null!;
    [Part] TweenAlpha m_tooltipTop = null!;
    [Part] TweenAlpha m_tooltipBottom = null!;
    [Part] TweenAlpha m_tooltipCheckpoint = null!;
    [Part("TooltipTop/Text")] Label m_tooltipTopText = null!;
    [Part("TooltipBottom/Text")] Label m_tooltipBottomText = null!;

    FirstTryChallengeIsland?[] m_islands = [];
    readonly List<FirstTryChallengePlayerCard> m_activeBotsCards = [];
    readonly List<FirstTryChallengePlayerCard> m_losingBotsCards = [];

    /// <summary>The island on which the cards stand. Those below have gone down.</summary>
    int m_level;
    int m_playersCount;
    FirstTryChallengeIsland? m_explainedIsland;

    /// <summary>Taps on islands tell about them.</summary>
    public bool hasTooltips { get; set; }

    public bool isScrolling { get; private set; }

    static ImmutableArray<int> tiersTargets => FirstTryChallengeManager.tiersTargets;

    public void Init()
    {
        m_islands = new FirstTryChallengeIsland?[FirstTryChallengeManager.GetMaxTarget() + 1];
        m_world.sizeDelta = m_world.sizeDelta with { Y = GetPlace(m_islands.Length - 1).Y + TOP };
        for (var i = 0; i < m_checkPoints.Length; i++)
        {
            var target = tiersTargets[i];
            m_checkPoints[i].rectTransform.anchoredPosition += GetPlace(target);
            m_checkPoints[i].AddListener(() => OnIslandClicked(target));
        }
        CloseTooltip();
    }

    /// <summary>Puts everybody on an island.</summary>
    /// <param name="players">Those who stay in, the player first.</param>
    /// <param name="losers">Those who will be out with the next step, the player first.</param>
    public void PrepareScreen(int level, IReadOnlyList<FirstTryChallengePlayer> players, IReadOnlyList<FirstTryChallengePlayer> losers)
    {
        (m_level, m_playersCount) = (level, players.Count);
        for (var i = 0; i < m_checkPoints.Length; i++)
        {
            var isThere = tiersTargets[i] > level || tiersTargets[i] == level && FirstTryChallengeManager.HasCheckPointOffer();
            m_checkPoints[i].sceneObject.SetActive(isThere);
            GetIsland(tiersTargets[i]).ShowReward(i, isThere);
        }
        for (var i = 0; i < level; i++)
            SwitchOff(i);
        // At once: those who come next take their places among the others.
        foreach (var card in m_activeBotsCards.Concat(m_losingBotsCards))
            card.sceneObject.DestroyNow();
        m_activeBotsCards.Clear();
        m_losingBotsCards.Clear();
        // The player has the first place alone. Others share theirs when there are many.
        var place = 0;
        foreach (var player in players.Where(static p => p.isUser).Concat(ChooseBots(players)))
            Add(m_activeBotsCards, player, player.isUser ? 0 : 1 + place++ % (FirstTryChallengeIsland.PLAYERS_POSITIONS - 1));
        place = Math.Min(MAX_LOSS_BOTS_POSITION, m_activeBotsCards.Count) + 1;
        foreach (var player in losers.Take(MAX_LOSING_BOTS_ON_ISLAND))
            Add(m_losingBotsCards, player, player.isUser ? 0 : place++);

        void Add(List<FirstTryChallengePlayerCard> cards, FirstTryChallengePlayer player, int index)
        {
            var stand = GetIsland(level).GetPlayerPlacementAtIndex(index);
            cards.Add(FirstTryChallengePlayerCard.Create(stand.parent, player));
            cards[^1].SetInitialPosition(index, stand);
        }
    }

    public void SetOpacityForCard(float alpha)
    {
        foreach (var card in m_activeBotsCards.Concat(m_losingBotsCards))
            card.SetOpacity(alpha);
    }

    /// <summary>Whoever has won leaps to the next island, all others drop; the island that is left behind goes down.</summary>
    public IEnumerator PlayProgression()
    {
        var (from, to) = (GetIsland(m_level), GetIsland(m_level + 1));
        var left = m_activeBotsCards.Count + m_losingBotsCards.Count;
        var hasLanded = false;
        // By place: those who share one leap as one.
        float[] delays = [.. Enumerable.Range(0, FirstTryChallengeIsland.PLAYERS_POSITIONS).Select(static place => BOTS_DELAY + place * Rng.Range(0.03f, 0.05f))];
        foreach (var card in m_activeBotsCards)
        {
            card.PlayWinningAnim(to.GetPlayerPlacementAtIndex(card.positionIndex), card.player.isUser ? 0 : delays[card.positionIndex], () =>
            {
                left--;
                if (!hasLanded)
                    to.PlayHitAnimation();
                hasLanded = true;
            });
        }
        for (var i = 0; i < m_losingBotsCards.Count; i++)
        {
            var (x, y) = LOSS_POINTS[i % LOSS_POINTS.Length];
            m_losingBotsCards[i].PlayLosingAnim(new(m_fallingContainer, from.rectTransform.anchoredPosition + new Vector2(x, y)),
                BOTS_DELAY + LOSING_BOTS_DELAY + i * Rng.Range(0.02f, 0.03f), i == 0 ? "firstTryChallengeCardOut" : "", () => left--);
        }
        yield return WaitFor(() => left == 0);
        m_level++;
        from.Hide();
    }

    /// <summary>Those who are content with their prize get into the balloon, and off it goes.</summary>
    /// <param name="withUser">The player, too.</param>
    /// <param name="count">What is played when all are in. The balloon waits for its end.</param>
    public IEnumerator PlayPlayersCheckPoint(int tier, bool withUser, IEnumerator count)
    {
        var checkPoint = m_checkPoints[tier];
        var movers = m_activeBotsCards.FindAll(card => card.player.isUser ? withUser : card.player.quitWithReward && card.player.highestLevel == tiersTargets[tier]);
        var left = movers.Count;
        for (var i = 0; i < movers.Count; i++)
        {
            var isFirst = i == 0;
            movers[i].PlayCheckPointAnim(checkPoint.GetPlayerPlacementAtIndex(i), i * CHECK_POINT_DELAY, () =>
            {
                left--;
                if (!isFirst)
                    return;
                checkPoint.Hit();
                SoundEffectManager.Play("firstTryChallengeCheckpointIn");
            });
        }
        yield return WaitFor(() => left == 0);
        m_activeBotsCards.RemoveAll(movers.Contains);
        // Not all of those who leave have a card here.
        m_playersCount = FirstTryChallengeManager.GetActivePlayersCount();
        if (movers.Count > 0)
        {
            SoundEffectManager.Play("firstTryChallengeCheckpointOut");
            yield return StartRoutine(count);
        }
        GetIsland(tiersTargets[tier]).ShowReward(tier, false);
        yield return StartRoutine(checkPoint.Move());
    }

    /// <summary>Brings an island to where the player's is seen.</summary>
    public void PositionScrollView(int level)
    {
        Scroll(GetView(level));
        // Nobody arrives under an empty sky.
        ShowWhatIsNear(mostNew: m_islands.Length);
    }

    /// <summary>The same, in a while.</summary>
    public IEnumerator ScrollTo(int level)
    {
        CloseTooltip();
        m_scrollView.StopMoving();
        isScrolling = true;
        var (start, end) = (m_world.anchoredPosition.Y, GetView(level));
        for (var time = 0f; time < SMOOTH_SCROLL_DURATION && start != end; time += Time.unscaledDelta)
        {
            Scroll(Easing.Apply(start, end, time, SMOOTH_SCROLL_DURATION, Easing.Type.IN_OUT_CUBIC));
            yield return null;
        }
        Scroll(end);
        isScrolling = false;
    }

    /// <summary>Up to the castle, and from there back to the player.</summary>
    public IEnumerator LookAtGoal()
    {
        var goal = m_islands.Length - 1;
        // Whoever is nearly there sees both at once.
        var goesBack = m_world.anchoredPosition.Y == GetView(goal) && GetView(m_level) != GetView(goal);
        yield return StartRoutine(ScrollTo(goesBack ? m_level : goal));
        if (!goesBack)
            PlayIslandTooltip(goal);
    }

    public FirstTryChallengeIsland GetIsland(int index)
    {
        var known = m_islands[index];
        return known != null ? known : MakeIsland(index);
    }

    /// <param name="duration">Seconds until it goes by itself.</param>
    public void PlayIslandTooltip(int index, float duration = TOOLTIP_DURATION)
    {
        CloseTooltip();
        m_explainedIsland = GetIsland(index);
        var isGoal = index == FirstTryChallengeManager.GetMaxTarget();
        var isBelow = isGoal || !HasRoomAbove(m_explainedIsland);
        var tooltip = isBelow ? m_tooltipBottom : IsStageToCome(index) ? m_tooltipCheckpoint : m_tooltipTop;
        tooltip.initialDelay = duration;
        tooltip.sceneObject.SetActive(true);
        tooltip.Play();
        var text = isBelow ? m_tooltipBottomText : m_tooltipTopText;
        if (isGoal)
            TextLocalization.Show(text, "firstTryChallengeLastIslandTooltip", FirstTryChallengeManager.GetGrandPrizeText());
        else if (IsStageToCome(index))
            TextLocalization.Show(text, "firstTryChallengeCheckpointTooltip");
        else if (index == 0)
            TextLocalization.Show(text, "firstTryChallengeFirstIslandTooltip");
        else if (index == m_level)
            TextLocalization.Show(text, "firstTryChallengeCurrentIslandTooltip", m_playersCount.ToString());
        else
            // One win leads no further than to the next one.
            TextLocalization.Show(text, index == m_level + 1 ? "firstTryChallengeIslandTooltip" : "firstTryChallengeScreenInfo");
    }

    public void CloseTooltip()
    {
        m_tooltipTop.sceneObject.SetActive(false);
        m_tooltipBottom.sceneObject.SetActive(false);
        m_tooltipCheckpoint.sceneObject.SetActive(false);
    }

    protected override void LateUpdate()
    {
        if (m_explainedIsland != null)
            m_tooltipsContainer.position = m_explainedIsland.transform.position;
        // They would lie on what the next tap opens, too. A lesson ends them itself.
        var isTapped = hasTooltips && Input.isTouchBegun;
        // The wheel moves an island up, and so does a smaller window.
        var hasNoRoom = m_explainedIsland != null && !m_tooltipBottom.sceneObject.activeSelf && !HasRoomAbove(m_explainedIsland);
        if (isTapped || hasNoRoom || m_scrollView.isDragged)
            CloseTooltip();
        ShowWhatIsNear(mostNew: 1);
    }

    void ShowWhatIsNear(int mostNew)
    {
        var (view, height) = (-m_world.anchoredPosition.Y, m_scrollView.rectTransform.size.Y);
        m_sky.anchoredPosition = new(0, -view * SKY_SPEED);
        for (var i = m_level; i < m_islands.Length; i++)
        {
            var place = GetPlace(i).Y - view;
            if (place <= -REACH || place >= height + REACH)
                SwitchOff(i);
            else if (m_islands[i] != null || mostNew-- > 0)
                GetIsland(i).sceneObject.SetActive(true);
        }
    }

    // By itself: what its listener remembers would be made at each look at an island.
    FirstTryChallengeIsland MakeIsland(int index)
    {
        var island = m_islands[index] = FirstTryChallengeIsland.Create(m_islandsContainer, index, isLast: index == m_islands.Length - 1);
        island.rectTransform.anchoredPosition = GetPlace(index);
        island.AddListener(() => OnIslandClicked(index));
        // The highest lies at the bottom: whoever leaps up passes before the next island.
        island.transform.siblingIndex = m_islands.Skip(index + 1).Count(static higher => higher != null);
        return island;
    }

    void OnIslandClicked(int index)
    {
        if (hasTooltips && index >= m_level)
            PlayIslandTooltip(index);
    }

    void SwitchOff(int index)
    {
        var island = m_islands[index];
        if (island != null)
            island.sceneObject.SetActive(false);
    }

    void Scroll(float place) => m_world.anchoredPosition = m_world.anchoredPosition with { Y = place };

    float GetView(int level) => -Math.Clamp(level * SPACING, 0, Math.Max(0, m_world.size.Y - m_scrollView.rectTransform.size.Y));

    static bool HasRoomAbove(FirstTryChallengeIsland island) => island.transform.position.Y + ROOM_FOR_WORDS <= Display.height;

    static Vector2 GetPlace(int index) => new(MIDDLE + (index % 2 == 0 ? -ASIDE : ASIDE), BOTTOM + index * SPACING);

    /// <summary>As many as an island holds. Those who will leave with a prize are seen first.</summary>
    static IEnumerable<FirstTryChallengePlayer> ChooseBots(IEnumerable<FirstTryChallengePlayer> players)
    {
        var bots = players.Where(static p => !p.isUser);
        if (!FirstTryChallengeManager.HasCheckPointOffer())
            return bots.Take(MAX_ACTIVE_BOTS_ON_ISLAND);
        var quitters = FirstTryChallengeManager.GetPlayersQuitOnCheckPoint(FirstTryChallengeManager.currentTierIdx);
        return quitters.Take(MAX_QUITTERS).Concat(bots.Except(quitters)).Take(MAX_ACTIVE_BOTS_ON_ISLAND);
    }

    /// <summary>A stage ends there that the player hasn't won yet.</summary>
    static bool IsStageToCome(int index) => Profile.firstTryChallenge.consecutiveWins < index && tiersTargets.Contains(index);

    static Wait WaitFor(Func<bool> isDone)
    {
        var end = Time.unscaledNow + SAFETY_DURATION;
        return Wait.Until(() => isDone() || Time.unscaledNow >= end);
    }
}

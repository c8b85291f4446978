namespace Tumblebox;

public partial class GameScreen
{
    const float RIGHT_CONTAINER_ITEMS_INITIAL_WIDTH = 85;
    const float RIGHT_CONTAINER_ITEMS_INITIAL_SCALE = 1;

    /// <summary>So many don't fit at their full size.</summary>
    const int RIGHT_CONTAINER_MANY_ITEMS = 5;
    const float RIGHT_CONTAINER_5_ITEMS_WIDTH = 69;
    const float RIGHT_CONTAINER_5_ITEMS_SCALE = 0.85f;

    [Part] TeamChestKeyShownAnimation m_teamChestKeyAnim = null!;
    List<LevelCounter> m_counters = null!;

    /// <summary>Those that were running when the level began.</summary>
    ILevelEvent[] m_events = [];

    void InitCounters()
    {
        m_counters = GetAllInChildren<LevelCounter>(inactive: true);
        m_counters.ForEach(counter => counter.Init(m_level));
        var keys = m_counters.OfType<TeamChestKeysCounter>().Single();
        m_teamChestKeyAnim.Init(keys.OnKeysBarSpark, keys.transform);
    }

    void StartCounters(Level level)
    {
        SizeCounters(RIGHT_CONTAINER_ITEMS_INITIAL_WIDTH, RIGHT_CONTAINER_ITEMS_INITIAL_SCALE);
        m_counters.ForEach(static counter => counter.OnLevelStarted());
        m_events = isHoliday ? [] : [.. ManagerBase.All<ILevelEvent>().Where(static levelEvent => levelEvent.isRunning)];
        if (isHoliday)
            return;
        level.stats.currentCrownLevel = CrownRushManager.currentLevel;
        m_teamChestKeyAnim.OnLevelStarted(TeamChestManager.IsTeamChestActive(), m_state is State.INITIAL or State.FADING_IN ? 0 : 0.5f);
    }

    void SizeCounters(float width, float scale)
    {
        foreach (var counter in m_counters)
        {
            counter.rectTransform.size = counter.rectTransform.size with { X = width };
            counter.transform.localScale = new(scale);
        }
    }

    void OnItemCollected(Item item)
    {
        m_counters.ForEach(static counter => counter.Refresh());
        if (m_counters.Count(static counter => counter.sceneObject.activeSelf) >= RIGHT_CONTAINER_MANY_ITEMS)
            SizeCounters(RIGHT_CONTAINER_5_ITEMS_WIDTH, RIGHT_CONTAINER_5_ITEMS_SCALE);
    }
}

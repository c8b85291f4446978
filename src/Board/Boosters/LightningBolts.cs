using System.Collections;

namespace Tumblebox;

/// <summary>Strikes down things that nobody asks for, from the top of the heap, one after the other.</summary>
public sealed class LightningBolts : Component, ILevelHelper
{
    const float INTERVAL = 0.25f;
    const float ITEM_DISAPPEAR_DELAY = 0.15f;

    readonly HashSet<Item> m_items = [];
    Board m_board = null!;
    Goals m_goals = null!;

    /// <summary>There was something to strike.</summary>
    public static event Action? OnActivated;

    public void Init(Board board, Goals goals) => (m_board, m_goals) = (board, goals);

    public void Reset()
    {
        StopRoutines();
        m_items.Clear();
    }

    public void Activate(int count, float delay)
    {
        var wanted = Heap.FindWanted(m_goals);
        var targets = (m_board.items ?? []).Where(item => Heap.IsJunk(item, wanted) && !m_items.Contains(item))
            .OrderByDescending(static item => item.transform.position.Y).Take(count).ToArray();
        for (var i = 0; i < targets.Length; i++)
        {
            m_items.Add(targets[i]);
            StartRoutine(Strike(targets[i], delay + i * INTERVAL));
        }
        if (targets.Length > 0)
            Events.Raise(OnActivated);
    }

    static IEnumerator Strike(Item item, float delay)
    {
        item.interactable = false;
        yield return Wait.Seconds(delay);
        if (item == null)
            yield break;
        VisualEffectManager.Play("lightningBolt", item.transform.position);
        SoundEffectManager.Play("lightningBoltFire");
        HapticsManager.Play(EHapticType.MEDIUM_IMPACT);
        item.SetColor(Color.black, 0);
        yield return Wait.Seconds(ITEM_DISAPPEAR_DELAY);
        if (item == null)
            yield break;
        VisualEffectManager.Play("lightningCloud", item.transform.position);
        SoundEffectManager.Play("lightningBoltDestroy");
        item.Disappear(0);
    }
}

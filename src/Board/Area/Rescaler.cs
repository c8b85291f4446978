/*
 * Picks random free items that a subclass's predicate accepts, then animates their size along
 * scaleCurve in a routine. Subclasses call the protected Rescale after Init has supplied board and
 * goals. Chosen items are remembered in m_items until Reset, which also stops running animations.
 */
using System.Collections;

namespace Tumblebox;

/// <summary>Makes items larger or smaller for good, each at most once.</summary>
public abstract class Rescaler : Component, ILevelHelper
{
    readonly HashSet<Item> m_items = [];

    protected Board board { get; private set; } = null!;
    protected Goals goals { get; private set; } = null!;

    /// <summary>Factors of an item's size, by seconds.</summary>
    public abstract Curve scaleCurve { get; set; }

    public void Init(Board board, Goals goals) => (this.board, this.goals) = (board, goals);

    public void Reset()
    {
        StopRoutines();
        m_items.Clear();
    }

    /// <summary>Does it to some of those that are free for it.</summary>
    protected void Rescale(Predicate<string> isMeant, int most, string effect)
    {
        var candidates = board.FindItems(item => Heap.IsFree(item) && isMeant(item.id) && !m_items.Contains(item));
        Utils.Shuffle(candidates);
        var chosen = candidates.Take(most).ToArray();
        if (chosen.Length == 0)
            return;
        // Recorded before the animation starts, so a second call during it can't choose the same
        // items.
        m_items.UnionWith(chosen);
        StartRoutine(Rescale(chosen, effect));
    }

    IEnumerator Rescale(Item[] items, string effect)
    {
        foreach (var item in items)
            VisualEffectManager.Play(effect, item.transform.position);
        // Factors apply to these starting sizes, not to the current ones, so they don't multiply
        // from frame to frame.
        var sizes = Array.ConvertAll(items, static item => item.originalScale);
        for (var time = 0f; time < scaleCurve.length; time += Time.delta)
        {
            Resize(scaleCurve.Evaluate(time));
            yield return null;
        }
        // The last frame rarely lands exactly on the curve's end, so the final size is set
        // explicitly.
        Resize(scaleCurve.Evaluate(scaleCurve.length));

        void Resize(float factor)
        {
            for (var i = 0; i < items.Length; i++)
            {
                if (items[i] != null)
                    items[i].originalScale = sizes[i] * factor;
            }
        }
    }
}

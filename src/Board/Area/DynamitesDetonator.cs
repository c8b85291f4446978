using System.Collections;

namespace Tumblebox;

/// <summary>Sets off every stick of dynamite in the heap, one after the other.</summary>
public sealed class DynamitesDetonator : RaduisExploder
{
    const float RADIUS = 1;
    const float DELAY = 0.45f;
    const float INTERVAL = 0.2f;

    Board m_board = null!;

    /// <summary>With each stick, just before it is gone.</summary>
    public event Action<Item>? OnExploded;

    public void Init(Board board, Goals goals)
    {
        m_board = board;
        Init(goals, "dynamiteSubExplosion");
    }

    public void Activate() => StartRoutine(Detonate());

    IEnumerator Detonate()
    {
        yield return Wait.Seconds(DELAY);
        foreach (var dynamite in m_board.FindItems(static item => item.type == Item.Type.DYNAMITE))
        {
            // The player may have taken it off the board meanwhile.
            if (dynamite == null)
                continue;
            var position = dynamite.transform.position;
            Events.Raise(OnExploded, dynamite);
            VisualEffectManager.Play("dynamiteExplosion", position);
            SoundEffectManager.Play("dynamiteExp");
            Explode(position, RADIUS);
            dynamite.Destroy();
            yield return Wait.Seconds(INTERVAL);
        }
        SoundEffectManager.Play("dynamiteDebris");
    }
}

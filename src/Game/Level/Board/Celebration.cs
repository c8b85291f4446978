/*
 * When a level is cleared, plays a sound and the particles below this component, then copies the
 * board's items into m_waiting. The Jump routine widens a radius around the collector frame by
 * frame, and throws up and takes off the list what it has reached. It ends when the list is empty.
 */
using System.Collections;

namespace Tumblebox;

/// <summary>Everything is found: what is left of the heap jumps for joy, in a wave that begins at the drop target, and paper flies.</summary>
public sealed class Celebration : Component
{
    const float WAVE_SPEED = 22;
    const float LEAST_JUMP = 8;
    const float HIGHEST_JUMP = 13;
    const float SPIN = 9;

    readonly List<Item> m_waiting = [];

    protected override void Enable() => Level.OnCleared += OnLevelCleared;

    protected override void Disable() => Level.OnCleared -= OnLevelCleared;

    void OnLevelCleared(Level level)
    {
        SoundEffectManager.Play("levelCleared");
        foreach (var popper in GetAllInChildren<Particles>())
            popper.Play();
        m_waiting.Clear();
        m_waiting.AddRange(level.board.items ?? []);
        StartRoutine(Jump(level.board.collector.transform.position));
    }

    IEnumerator Jump(Vector3 start)
    {
        for (var reach = 0f; m_waiting.Count > 0; reach += WAVE_SPEED * Time.delta)
        {
            // Runs backwards, so that RemoveAt doesn't shift entries still to be visited.
            for (var i = m_waiting.Count - 1; i >= 0; i--)
            {
                var item = m_waiting[i];
                // A missing item passes this test and is removed below; kept, it would stop the
                // list from ever becoming empty.
                if (item != null && Vector3.Distance(item.transform.position, start) > reach)
                    continue;
                m_waiting.RemoveAt(i);
                var body = item == null || !item.affectedByBoosts ? null : item.Get<Body>();
                if (body == null)
                    continue;
                body.velocity = Vector3.UnitY * Rng.Range(LEAST_JUMP, HIGHEST_JUMP);
                body.angularVelocity = Rng.direction * SPIN;
            }
            yield return null;
        }
    }
}

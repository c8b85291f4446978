using System.Collections;

namespace Tumblebox;

/// <summary>
/// Everything is found: what is left of the heap jumps for joy, in waves that begin at the drop target, and paper flies. The toys go on
/// for a while, to be seen behind what the player has won.
/// </summary>
public sealed class Celebration : Component
{
    const float WAVE_SPEED = 22;
    const float LEAST_JUMP = 8;
    const float HIGHEST_JUMP = 13;
    const float SPIN = 9;
    const int WAVES = 4;
    const float WAVE_INTERVAL = 0.7f;

    // Each wave is a little lower than the one before.
    const float TIRING = 0.88f;

    readonly List<Item> m_dancers = [];
    readonly List<Item> m_waiting = [];

    protected override void Enable() => Level.OnCleared += OnLevelCleared;

    protected override void Disable() => Level.OnCleared -= OnLevelCleared;

    void OnLevelCleared(Level level)
    {
        SoundEffectManager.Play("levelCleared");
        foreach (var popper in GetAllInChildren<Particles>())
            popper.Play();
        m_dancers.Clear();
        m_dancers.AddRange(level.board.items ?? []);
        StartRoutine(Dance(level.board.collector.transform.position));
    }

    IEnumerator Dance(Vector3 start)
    {
        var strength = 1f;
        for (var i = 0; i < WAVES; i++, strength *= TIRING)
        {
            yield return StartRoutine(Jump(start, strength));
            yield return Wait.Seconds(WAVE_INTERVAL);
        }
    }

    IEnumerator Jump(Vector3 start, float strength)
    {
        m_waiting.Clear();
        m_waiting.AddRange(m_dancers);
        for (var reach = 0f; m_waiting.Count > 0; reach += WAVE_SPEED * Time.delta)
        {
            for (var i = m_waiting.Count - 1; i >= 0; i--)
            {
                var item = m_waiting[i];
                if (item != null && Vector3.Distance(item.transform.position, start) > reach)
                    continue;
                m_waiting.RemoveAt(i);
                var body = item == null || !item.affectedByBoosts ? null : item.Get<Body>();
                if (body == null)
                    continue;
                body.velocity = Vector3.UnitY * (strength * Rng.Range(LEAST_JUMP, HIGHEST_JUMP));
                body.angularVelocity = Rng.direction * SPIN;
            }
            yield return null;
        }
    }
}

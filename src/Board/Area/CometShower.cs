/*
 * Drops three comets, one after the other, from a routine. Each is an effect whose CometExplosion
 * does the damage, and this component is handed over as the runner for the items that vanish. Init
 * has to come before Activate.
 */
using System.Collections;

namespace Tumblebox;

/// <summary>Comets come down all over the heap.</summary>
public sealed class CometShower : Component, ILevelHelper
{
    public const float RADIUS = 1;

    const int COMETS = 3;
    const float INTERVAL = 0.4f;

    Board m_board = null!;
    Goals m_goals = null!;

    public void Init(Board board, Goals goals) => (m_board, m_goals) = (board, goals);

    public void Reset()
    {
        // Whoever tries again gets those that are still to come.
        VisualEffectManager.Stop("cometDrop");
        VisualEffectManager.Stop("cometSubExplosion");
    }

    public void Activate() => StartRoutine(Fall());

    IEnumerator Fall()
    {
        for (var i = 0; i < COMETS; i++)
        {
            // The wait comes first, so the comets start about 0.4, 0.8 and 1.2 seconds after
            // activation.
            yield return Wait.Seconds(INTERVAL);
            SoundEffectManager.Play("meteorShower");
            Impact.Drop<CometExplosion>(this, "cometDrop", "cometSubExplosion", m_board, m_goals, RADIUS);
        }
    }
}

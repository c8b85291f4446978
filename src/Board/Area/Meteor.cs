/*
 * Drops a single meteor effect whose MeteorExplosion does the damage, with this component as the
 * runner. The items' vanishing routines therefore run here, and Reset stops them together with the
 * effects. Init has to come before Activate.
 */
namespace Tumblebox;

/// <summary>Strikes somewhere in the heap.</summary>
public sealed class Meteor : Component, ILevelHelper
{
    public const float RADIUS = 1.5f;

    Board m_board = null!;
    Goals m_goals = null!;

    public void Init(Board board, Goals goals) => (m_board, m_goals) = (board, goals);

    public void Reset()
    {
        StopRoutines();
        VisualEffectManager.Stop("meteorDrop");
        VisualEffectManager.Stop("meteorSubExplosion");
    }

    public void Activate()
    {
        Impact.Drop<MeteorExplosion>(this, "meteorDrop", "meteorSubExplosion", m_board, m_goals, RADIUS);
        SoundEffectManager.Play("meteorExp");
    }
}

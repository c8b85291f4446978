using System.Collections;

namespace Tumblebox;

/// <summary>Drops onto the board what the player's crowns are good for.</summary>
public sealed class CrownRush : Component, ILevelHelper
{
    Board m_board = null!;

    /// <summary>All has been dropped.</summary>
    public static event Action? OnActivated;

    public void Init(Board board) => m_board = board;

    /// <summary>Nothing of the last attempt falls into the next one.</summary>
    public void Reset() => StopRoutines();

    public void Activate(float delay)
    {
        if (CrownRushManager.isActive && CrownRushManager.GetCurrentPrize() != null)
            StartRoutine(DropPrize(delay));
    }

    IEnumerator DropPrize(float delay)
    {
        yield return Wait.Seconds(delay);
        if (CrownRushManager.GetCurrentPrize() is not { } prize)
            yield break;
        m_board.DropGifts(Item.Type.LIGHTNING_BOLT, prize.lightningBoltAmount);
        m_board.DropGifts(Item.Type.CLOCK, prize.clockAmount);
        Events.Raise(OnActivated);
    }
}

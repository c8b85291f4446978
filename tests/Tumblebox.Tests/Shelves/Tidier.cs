namespace Tumblebox.Tests;

/// <summary>
/// Tidies the shelves by what one sees on them: takes the three that are nearest to one another, makes room for them where something is in the way, and
/// knows nothing of what is still to come.
/// </summary>
sealed class Tidier(ShelvesGame game)
{
    readonly ShelvesLevel m_level = game.level;

    /// <summary>Toys moved by now.</summary>
    public int moves { get; private set; }

    /// <summary>Until the level is over, or until nothing can be moved any more.</summary>
    public void Play()
    {
        var held = m_level.selection.selected;
        if (held != null)
            game.Tap(held.ownedSlot!.transform);
        while (m_level.state == ShelvesLevel.State.GAME_ON)
        {
            if (!game.host.RunUntil(IsCalm, 5) || m_level.state == ShelvesLevel.State.GAME_ON && !Move())
                return;
        }
    }

    /// <summary>Nothing flies, vanishes or falls.</summary>
    bool IsCalm() => m_level.state != ShelvesLevel.State.GAME_ON
        || m_level.board.shelves.All(static shelf => shelf.IsClickable && !shelf.isFalling) && m_level.board.shelves.Count() == ShelvesBoard.ROWS * ShelvesBoard.COLUMNS;

    bool Move()
    {
        var slots = m_level.board.shelves.SelectMany(static shelf => shelf.slots).ToList();
        var kinds = slots.Where(static slot => !slot.empty).GroupBy(static slot => slot.item!.indexInSet).Where(static kind => kind.Count() >= 3);
        var plans = from kind in kinds
                    from shelf in m_level.board.shelves
                    orderby shelf.slots.Count(slot => !slot.empty && slot.item!.indexInSet != kind.Key) - kind.Count(slot => slot.ownedShelf == shelf)
                    select (kind, shelf);
        var (toys, target) = plans.FirstOrDefault();
        if (toys == null)
            return false;
        var room = slots.Find(slot => slot.empty && slot.ownedShelf == target);
        var stranger = target.slots.FirstOrDefault(slot => !slot.empty && slot.item!.indexInSet != toys.Key);
        var elsewhere = slots.Find(slot => slot.empty && slot.ownedShelf != target);
        if (room != null)
            Bring(toys.First(slot => slot.ownedShelf != target), room);
        else if (stranger != null && elsewhere != null)
            Bring(stranger, elsewhere);
        else
            return false;
        return true;
    }

    void Bring(ShelvesShelfSlot from, ShelvesShelfSlot to)
    {
        moves++;
        game.Tap(from.transform);
        game.Tap(to.transform);
    }
}

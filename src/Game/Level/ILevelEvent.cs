namespace Tumblebox;

/// <summary>
/// An event that hides things in the levels: its manager. The level asks all of them what lies in its heap, whose thing was found, and what there is to tell
/// of that.
/// </summary>
public interface ILevelEvent
{
    /// <summary>Its things lie in a holiday's own levels, too.</summary>
    bool isInHolidayLevels => false;

    /// <summary>Whoever has found one has understood the level, and needs no lesson there any more.</summary>
    bool isMatch => true;

    /// <summary>What was found, where the event counts that itself. A level that is left keeps each under its name; a new one begins with none.</summary>
    IEnumerable<(string name, Func<int> get, Action<int> set)> counts => [];

    /// <summary>Asked once for each heap.</summary>
    /// <param name="add">So many of an item, by its id.</param>
    void AddItems(Action<string?, int> add) { }

    bool IsOwn(Item item) => false;

    /// <summary>One of its own was found.</summary>
    void Count(Item item, LevelStats stats) { }

    /// <summary>The level is won, and what lay in it counts, also when the event has ended since it began.</summary>
    void Bank(LevelStats stats) { }

    /// <summary>Adds to what is told of the level's end.</summary>
    void Report(Dictionary<string, object?> report, LevelStats stats, bool isWon) { }
}

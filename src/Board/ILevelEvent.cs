namespace Tumblebox;

/// <summary>
/// An event that has a part in the levels: it hides things there, or counts what is won. The level asks the managers of all of them what lies in its heap, whose
/// thing was found, and what there is to tell of that.
/// </summary>
public interface ILevelEvent
{
    /// <summary>Asked when a level begins: what began only during the level has nothing to say at its end.</summary>
    bool isRunning => true;

    /// <summary>Its things lie in a holiday's own levels, too.</summary>
    bool isInHolidayLevels => false;

    /// <summary>Whoever has found one has understood the level, and needs no lesson there any more.</summary>
    bool isMatch => true;

    /// <summary>What was found, where the event counts that itself. A level that is left keeps each under its name; a new one begins with none.</summary>
    IEnumerable<(string name, Func<int> get, Action<int> set)> counts => [];

    /// <summary>Asked once for each heap.</summary>
    /// <param name="add">So many of an item, by its id.</param>
    void AddItems(Action<string?, int> add) { }

    /// <summary>A new heap is complete.</summary>
    void Prepare(List<Item> heap) { }

    bool IsOwn(Item item) => false;

    /// <summary>One of its own was found.</summary>
    void Count(Item item, LevelStats stats) { }

    /// <summary>The level is won, and what lay in it counts, also when the event has ended since it began.</summary>
    void Bank(LevelStats stats) { }

    /// <summary>Tells home what the won level has brought, under the name that the event's button asks for.</summary>
    void Tell(Dictionary<string, object?> home, LevelStats stats) { }

    /// <summary>Adds to what is reported of the level's end.</summary>
    void Report(Dictionary<string, object?> report, LevelStats stats, bool isWon) { }
}

namespace Tumblebox.Workshop;

/// <summary>Something special in levels.</summary>
/// <param name="name">That by which a plan that has it can be told.</param>
/// <param name="lesson">The level that teaches it. It comes again in the next one, and from then on in one of five.</param>
/// <param name="add">Puts it into a level; the number says how far the player has come since the lesson, 0 to 1.</param>
sealed record Element(string name, int lesson, Action<Draft, float, Composer> add)
{
    /// <summary>It shows a card at the edge of the board, where there is little room.</summary>
    public bool hasCard { get; init; }

    /// <summary>Areas of a board are too small for it.</summary>
    public bool needsWholeBoard { get; init; }

    /// <summary>Only one of those that share this can be there.</summary>
    public string? place { get; init; }

    public bool IsIn(LevelPlan plan) => $"{plan.goals}, {plan.extras}".Contains(name) || name == "cannons" && plan.cannons != null;
}

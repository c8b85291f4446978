using System.Collections.Immutable;

namespace Tumblebox;

/// <summary>A place on the board; the lowest row, the left column and the left place are 0.</summary>
public readonly record struct ShelvesTutorialSlotData(int row, int col, int slot);

/// <summary>How the first board of a player is laid: two toys that wait for a third.</summary>
public static class ShelvesTutorialData
{
    public static readonly ImmutableArray<ShelvesTutorialSlotData> itemsLocations = [new(1, 1, 0), new(1, 1, 1), new(2, 2, 1)];
    public static readonly ShelvesTutorialSlotData targetLocation = new(1, 1, 2);

    /// <summary>Stay free, so that the lone one stands alone and finds its place.</summary>
    public static readonly ImmutableArray<ShelvesTutorialSlotData> forbiddenLocations = [new(1, 1, 2), new(2, 2, 0), new(2, 2, 2)];
}

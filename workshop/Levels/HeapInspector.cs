namespace Tumblebox.Workshop;

/// <summary>Drops the heap of a level once and looks at it as a player does when it has come to rest.</summary>
static class HeapInspector
{
    const float SETTLING = 3;

    /// <summary>Who lies on the rim is still in sight and in reach.</summary>
    const float RIM = 0.25f;

    /// <summary>So much of a chest's lid must show, or nobody knows what the keys are for.</summary>
    const float LEAST_LID = 0.33f;
    const float GRID = 0.1f;

    public static IEnumerable<string> Inspect(IEnumerable<int> numbers)
    {
        var host = PlayRoom.Open(seed: 1);
        foreach (var number in numbers)
        {
            Rng.Seed(number);
            var board = PlayRoom.Begin(number, Level.Difficulty.NORMAL, LevelShop.Read(number, Level.Difficulty.NORMAL)).board;
            host.RunSeconds(SETTLING);
            var (min, max) = (board.bounds.min - new Vector3(RIM), board.bounds.max + new Vector3(RIM));
            // What a duplicator has just thrown is still in the air.
            var spilt = board.FindItems(item => item.state == Item.State.IDLE && OnFloor(item.transform.position) is var place && (place.X < min.X || place.X > max.X || place.Z > max.Z));
            if (spilt.Count > 0)
                yield return $"Level {number}: {string.Join(", ", spilt.Select(item => item.id))} beyond the walls";
            if (board.treasureChest!.isActive && FindLid(board.treasureChest.bounds) is < LEAST_LID and var lid)
                yield return $"Level {number}: only {100 * lid:0} % of the chest's lid shows";
        }
    }

    /// <summary>What of the floor a thing covers in the player's eye: the higher it lies, the farther out.</summary>
    static Vector3 OnFloor(Vector3 position)
    {
        var eye = Camera.main!.transform.position;
        return eye + (position - eye) * eye.Y / (eye.Y - position.Y);
    }

    static float FindLid(Bounds chest)
    {
        var (seen, all) = (0, 0);
        for (var x = chest.min.X + GRID / 2; x < chest.max.X; x += GRID)
        {
            for (var z = chest.min.Z + GRID / 2; z < chest.max.Z; z += GRID, all++)
            {
                var eye = Camera.main!.transform.position;
                var way = new Vector3(x, chest.max.Y, z) - eye;
                if (!Physics.Sweep(new(eye, Vector3.Normalize(way)), 0, out _, way.Length(), Layers.GetMask("Item")))
                    seen++;
            }
        }
        return (float)seen / all;
    }
}

/*
 * Starts the game on a copied player folder in which numbers or dates were pushed to their ends,
 * and lets a visitor use it. Try spoils either the saved profile or the configuration, then moves
 * the clock on and hands the folder to a headless host. Spoil draws its places from the list that
 * Find makes of the JSON tree, and overwrites them in the tree it was given.
 */
namespace Tumblebox.Overnight;

/// <summary>
/// A profile or a configuration that reads well, but has counters and dates at their very ends: whoever counts on from there must not fall over, or count
/// for years.
/// </summary>
static class Extremes
{
    const string CONFIGURATION = "JSON/Config/Android/Config.json";

    static readonly JsonNode[] NUMBERS = [int.MaxValue, int.MinValue, int.MaxValue - 1, 1_000_000_000, 100_000, 0, -1, long.MaxValue];
    /// <summary>
    /// Year, month, day, hour, minute and second, 14 digits as Find expects. The first and last are
    /// the ends of what DateTime holds, so even a second added to the last overflows.
    /// </summary>
    static readonly JsonNode[] DATES = ["00010101000000", "19700101000000", "20261230000000", "20270115000000", "20991231000000", "99991231235959"];

    public static void Try(Random random)
    {
        var root = SeasonedPlayer.Copy();
        try
        {
            var player = SeasonedPlayer.GetFolder(root);
            var profile = Path.Combine(player, "profile.dat");
            if (random.Next(2) == 0)
                File.WriteAllBytes(profile, Damage.ChangeProfile(File.ReadAllBytes(profile), values => Spoil(values, random)));
            else
                SafeFile.Write(Path.Combine(player, "assets", CONFIGURATION), $"{Spoil(JSONUtils.LoadResource(CONFIGURATION), random)}");
            var host = new HeadlessHost { dataFolder = player, seed = random.Next(), dice = random, frameTime = Visitor.FRAME };
            host.clock = host.clock.AddHours(random.Next(24 * 40));
            var visitor = new Visitor(host, random);
            visitor.Visit();
            visitor.LookAround(60);
        }
        finally
        {
            // Runs after a failed visit too, and the exception still gets out.
            Directory.Delete(root, true);
        }
    }

    /// <summary>Few or many at once: one can hide another.</summary>
    static JsonNode Spoil(JsonNode root, Random random)
    {
        // Listed in full before anything changes. Values are replaced and none are added or
        // removed, so the indexes stay right even when a place is drawn twice.
        var places = Find(root).ToArray();
        for (var left = random.Next(2) == 0 ? 3 : 25; left > 0; left--)
        {
            var (parent, at) = places[random.Next(places.Length)];
            var values = (parent.isArray ? parent[at] : parent.members[at].Value).isNumber ? NUMBERS : DATES;
            if (parent.isArray)
                parent[at] = values[random.Next(values.Length)];
            else
                parent[parent.members[at].Key] = values[random.Next(values.Length)];
            Tally.Count("input at a start: extreme");
        }
        return root;
    }

    /// <summary>All numbers and dates.</summary>
    static IEnumerable<(JsonNode parent, int at)> Find(JsonNode parent)
    {
        for (var i = 0; i < parent.count; i++)
        {
            var child = parent.isArray ? parent[i] : parent.members[i].Value;
            if (child.isNumber || child.isString && child.asString.Length == 14 && long.TryParse(child.asString, out _))
                yield return (parent, i);
            foreach (var place in Find(child))
                yield return place;
        }
    }
}

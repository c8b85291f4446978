using System.Globalization;

namespace Tumblebox.Workshop;

/// <param name="minutes">A day.</param>
/// <param name="config">What differs from the game's own configuration.</param>
sealed record LifePlan(int days, DateTime from, double minutes, int seed, IReadOnlyList<(string key, JsonNode value)> config)
{
    /// <summary>Arguments like "30", "from=2027-03-12", "minutes=30", "seed=2" and "game.revive.price=[100, 200, 300]".</summary>
    public static LifePlan Parse(IReadOnlyList<string> arguments)
    {
        var days = 30;
        // A Monday, soon after the holidays.
        var from = new DateTime(2027, 1, 11, 0, 0, 0, DateTimeKind.Utc);
        var (minutes, seed) = (60.0, 1);
        var config = new List<(string, JsonNode)>();
        foreach (var argument in arguments)
        {
            var (name, value) = argument.Split('=', 2) is [var left, var right] ? (left, right) : ("days", argument);
            switch (name)
            {
                case "days":
                    days = int.Parse(value);
                    break;
                case "from":
                    from = DateTime.Parse(value, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal);
                    break;
                case "minutes":
                    minutes = double.Parse(value);
                    break;
                case "seed":
                    seed = int.Parse(value);
                    break;
                default:
                    config.Add((name, JsonNode.Parse(value)));
                    break;
            }
        }
        return new(days, from, minutes, seed, config);
    }
}

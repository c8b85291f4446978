namespace Tumblebox.Services;

/// <summary>What players and the desk have written to each other: a file beside the player's folder, so that it outlives that one.</summary>
sealed class SupportBook
{
    /// <param name="time">UTC. An answer is written down together with its question, and is not there before its time.</param>
    public sealed record Line(DateTime time, bool isOwn, string text);

    const string FILE_NAME = "support.json";
    const int MOST_LINES = 100;

    readonly JsonFile m_file = new(Path.Combine(ServiceSettings.cloudFolder, FILE_NAME));

    JsonNode players => m_file.content;

    public Line[] GetLines(string player) =>
    [
        .. players[player]["lines"].Select(static line => new Line(Clock.FromMilliseconds(line["time"].asLong), line["isOwn"].asBool, line["text"].asString))
            .Where(static line => line.time <= Clock.utcNow).OrderBy(static line => line.time),
    ];

    public int CountUnread(string player)
    {
        var read = players[player]["read"].asLong;
        return GetLines(player).Count(line => !line.isOwn && ToNumber(line.time) > read);
    }

    public void Add(string player, params ReadOnlySpan<Line> lines)
    {
        var old = players[player]["lines"];
        var kept = JsonNode.NewArray(old.Skip(Math.Max(0, old.count + lines.Length - MOST_LINES)));
        foreach (var line in lines)
        {
            var json = JsonNode.NewObject();
            json["time"] = ToNumber(line.time);
            json["isOwn"] = line.isOwn;
            json["text"] = line.text;
            kept.Add(json);
        }
        Change(player, "lines", kept);
    }

    public void MarkRead(string player)
    {
        if (CountUnread(player) > 0)
            Change(player, "read", ToNumber(Clock.utcNow));
    }

    public void Remove(string player)
    {
        players.Remove(player);
        m_file.Save(isForgetting: true);
    }

    static long ToNumber(DateTime time) => new DateTimeOffset(time, TimeSpan.Zero).ToUnixTimeMilliseconds();

    void Change(string player, string name, JsonNode value)
    {
        if (!players.Has(player))
            players[player] = JsonNode.NewObject();
        players[player][name] = value;
        m_file.Save();
    }
}

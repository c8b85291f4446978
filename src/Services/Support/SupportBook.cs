using System.Text.Json;

namespace Tumblebox.Services;

/// <summary>What players and the desk have written to each other: a file beside the player's folder, so that it outlives that one.</summary>
sealed class SupportBook
{
    /// <param name="time">UTC. An answer is written down together with its question, and is not there before its time.</param>
    public sealed record Line(DateTime time, bool isOwn, string text);

    const string FILE_NAME = "support.json";
    const int MOST_LINES = 100;

    readonly JsonNode m_players = Read();

    static string path => Path.Combine(ServiceSettings.cloudFolder, FILE_NAME);

    public Line[] GetLines(string player) =>
    [
        .. m_players[player]["lines"].Select(static line => new Line(DateTimeOffset.FromUnixTimeMilliseconds(line["time"].asLong).UtcDateTime, line["isOwn"].asBool, line["text"].asString))
            .Where(static line => line.time <= Clock.utcNow).OrderBy(static line => line.time),
    ];

    public int CountUnread(string player)
    {
        var read = m_players[player]["read"].asLong;
        return GetLines(player).Count(line => !line.isOwn && ToNumber(line.time) > read);
    }

    public void Add(string player, params ReadOnlySpan<Line> lines)
    {
        var old = m_players[player]["lines"];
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
        m_players.Remove(player);
        Write();
    }

    static long ToNumber(DateTime time) => new DateTimeOffset(time, TimeSpan.Zero).ToUnixTimeMilliseconds();

    static JsonNode Read()
    {
        try
        {
            return File.Exists(path) && JsonNode.Parse(File.ReadAllBytes(path)) is { isObject: true } read ? read : JsonNode.NewObject();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or JsonException)
        {
            Log.Warning($"The desk has forgotten what was written: {error.Message}");
            return JsonNode.NewObject();
        }
    }

    void Change(string player, string name, JsonNode value)
    {
        if (!m_players.Has(player))
            m_players[player] = JsonNode.NewObject();
        m_players[player][name] = value;
        Write();
    }

    void Write()
    {
        try
        {
            SafeFile.Write(path, m_players.ToString());
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The desk can't write anything down: {error.Message}");
        }
    }
}

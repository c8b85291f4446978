namespace Tumblebox.Services;

/// <summary>A line of a team's chat that there wouldn't be without the real player: written by him or her, or an answer.</summary>
/// <param name="owner">0 for a notice.</param>
/// <param name="remark">Whoever reads an answer later may speak another language by then. Null for what the player wrote.</param>
sealed record OwnLine(int id, long time, int owner, string nick, string text, Remark? remark = null)
{
    /// <summary>In milliseconds. What the real player sets off comes after all that was said in the same second, or a game that has just read it would miss it.</summary>
    public long created => (time * 1000) + (id < World.FIRST_ID ? 1 + (id % 999) : 0);

    public static OwnLine Read(JsonNode json) => new(json["id"].asInt, WorldTime.ReadTime(json["time"]), json["owner"].asInt, json["nick"].asString, json["text"].asString, Remark.Read(json["remark"]));

    public JsonNode Write()
    {
        var json = JsonNode.NewObject();
        json["id"] = id;
        json["time"] = time;
        json["owner"] = owner;
        json["nick"] = nick;
        json["text"] = text;
        if (remark != null)
            json["remark"] = remark.Write();
        return json;
    }
}

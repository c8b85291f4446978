namespace Tumblebox.Services;

/// <summary>The real player asks the team for lives. Who will give one, and when, is decided at once.</summary>
sealed class OwnAsk
{
    public sealed class Gift
    {
        public int id { get; init; }
        public long time { get; init; }
        public int giver { get; init; }
        public string nick { get; init; } = "";
        public bool isAccepted { get; set; }
    }

    public int id { get; init; }
    public long time { get; init; }
    public int desired { get; init; }
    public List<Gift> gifts { get; init; } = [];

    /// <summary>The player has left the team that was asked, or asked anew.</summary>
    public bool isOver { get; set; }

    public int GetReceived(long now) => gifts.Count(gift => gift.time <= now);
    public bool IsOpen(long now) => !isOver && now >= time && now < time + LifeAsk.OPEN_FOR && GetReceived(now) < desired;

    public static OwnAsk Read(JsonNode json) => new()
    {
        id = json["id"].asInt, time = WorldTime.ReadTime(json["time"]), desired = json["desired"].asInt, isOver = json["isOver"].asBool,
        gifts = [.. json["gifts"].Select(static gift => new Gift
        {
            id = gift["id"].asInt, time = WorldTime.ReadTime(gift["time"]), giver = gift["giver"].asInt, nick = gift["nick"].asString, isAccepted = gift["isAccepted"].asBool,
        })],
    };

    public JsonNode Write()
    {
        var json = JsonNode.NewObject();
        json["id"] = id;
        json["time"] = time;
        json["desired"] = desired;
        json["isOver"] = isOver;
        json["gifts"] = JsonNode.NewArray(gifts.Select(static gift =>
        {
            var one = JsonNode.NewObject();
            one["id"] = gift.id;
            one["time"] = gift.time;
            one["giver"] = gift.giver;
            one["nick"] = gift.nick;
            one["isAccepted"] = gift.isAccepted;
            return one;
        }));
        return json;
    }
}

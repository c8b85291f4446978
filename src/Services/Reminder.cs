namespace Tumblebox.Services;

/// <param name="data">Comes back when the player clicks it.</param>
/// <param name="time">By the device's clock.</param>
/// <param name="isDaily">And at the same time on each day after it.</param>
/// <param name="until">By then it isn't true any more.</param>
/// <param name="isNews">Something has happened or waits; the others only say hello.</param>
public sealed record Reminder(string title, string text, string smallIcon, string largeIcon, string data, DateTime time, bool isDaily, DateTime until, bool isNews)
{
    internal JsonNode ToJson()
    {
        var json = JsonNode.NewObject();
        json["time"] = $"{time:yyyy-MM-dd HH:mm:ss}";
        (json["title"], json["text"]) = (title, text);
        (json["smallIcon"], json["largeIcon"], json["data"], json["isDaily"]) = (smallIcon, largeIcon, data, isDaily);
        return json;
    }
}

using System.Globalization;
using System.Text.Json;

namespace Tumblebox.Services;

/// <summary>
/// "purchases.json" in the player's folder: what was bought and hasn't been used up. The shop's memory, not the game's: it is written before
/// the game hears of a purchase.
/// </summary>
sealed class OrderBook
{
    readonly List<Order> m_orders = [];

    public OrderBook()
    {
        try
        {
            if (File.Exists(path))
                m_orders.AddRange(JsonNode.Parse(File.ReadAllBytes(path)).Select(Read));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or JsonException or FormatException)
        {
            Log.Error($"The purchases could not be read: {error.Message}");
        }
    }

    static string path => Path.Combine(Folders.persistent, "purchases.json");

    public IReadOnlyList<Order> orders => m_orders;

    /// <summary>One that is paid and that the game hasn't heard of since it was started.</summary>
    public Order? FindNew() => m_orders.Find(static order => !order.isReported && order.isPaid);

    public Order? Find(string product) => m_orders.Find(order => order.product == product);

    public void Add(Order order)
    {
        m_orders.Add(order);
        Write();
    }

    public void Remove(Order order)
    {
        m_orders.Remove(order);
        Write();
    }

    void Write()
    {
        SafeFile.Write(path, JsonNode.NewArray(m_orders.Select(static order =>
        {
            var json = JsonNode.NewObject();
            json["transaction"] = order.transactionID;
            json["product"] = order.product;
            json["date"] = Write(order.date);
            json["paidAt"] = Write(order.paidAt);
            json["note"] = order.note;
            return json;
        })).ToString(true));
    }

    static Order Read(JsonNode json) => new(json["transaction"].asString, json["product"].asString, ReadDate(json["date"]), ReadDate(json["paidAt"]), json["note"].asString);

    static string Write(DateTime date) => date.ToString("O", CultureInfo.InvariantCulture);

    static DateTime ReadDate(JsonNode json) => DateTime.Parse(json.asString, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind);
}

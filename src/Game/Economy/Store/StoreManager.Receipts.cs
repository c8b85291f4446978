using System.Globalization;
using System.Text.Json;

namespace Tumblebox;

/// <summary>A receipt is JSON in JSON in JSON. What can't be read is empty.</summary>
public partial class StoreManager
{
    public static string GetGoogleRawReceipt(string? receipt) => Read(ReadPayload(receipt), "json");

    public static string GetGoogleReceiptSignature(string? receipt) => Read(ReadPayload(receipt), "signature");

    public static string GetAppleRawReceipt(string? receipt) => ReadPayload(receipt);

    /// <summary>Null without one.</summary>
    public static string? GetOrderIdFromReceipt(string? receipt) => Read(GetGoogleRawReceipt(receipt), "orderId") is { Length: > 0 } id ? id : null;

    /// <summary>What was bought with an order, for those who count money; null for one that nobody knows.</summary>
    public static Dictionary<string, object?>? GetPurchaseDetailsByOrderId(string? orderId)
    {
        var product = products?.FirstOrDefault(p => p.hasReceipt && GetOrderIdFromReceipt(p.receipt) is { } id && id == orderId);
        return product == null ? null : new()
        {
            ["productId"] = product.storeID,
            ["localizedPrice"] = product.localizedPrice.ToString(CultureInfo.InvariantCulture),
            ["isoCurrencyCode"] = product.isoCurrencyCode,
        };
    }

    static string ReadPayload(string? receipt) => Read(receipt, "Payload");

    static string Read(string? text, string member)
    {
        if (string.IsNullOrEmpty(text))
            return "";
        try
        {
            return JsonNode.Parse(text)[member] is { isString: true } found ? found.asString : "";
        }
        catch (JsonException)
        {
            return "";
        }
    }
}

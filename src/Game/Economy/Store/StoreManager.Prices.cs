namespace Tumblebox;

public partial class StoreManager
{
    /// <summary>What the first period of a subscription costs.</summary>
    public sealed record IntroductoryPriceData(string localizedPriceString, decimal localizedPrice, string isoCurrencyCode)
    {
        public override string ToString() =>
            $"localizedPriceString = '{localizedPriceString}', localizedPrice = '{localizedPrice}', isoCurrencyCode = '{isoCurrencyCode}'";
    }

    const float MICROS = 1_000_000;

    /// <summary>Null for what isn't subscribed to.</summary>
    public static SubscriptionInfo? GetSubscriptionInfo(string? productID) =>
        products?.WithID(productID) is { } product ? m_controller!.GetSubscription(product) : null;

    /// <summary>Empty without such a product, or while the shop is closed.</summary>
    public static string GetFormattedPriceString(string? productId) => GetFormattedPriceString(products?.WithID(productId));

    public static string GetFormattedPriceString(Product? product) =>
        product == null ? "" : Format(product.localizedPriceString, product.localizedPrice, product.isoCurrencyCode);

    /// <summary>Empty for what is no subscription.</summary>
    public static string GetFormattedIntroductoryPriceString(string? productId) =>
        products?.WithID(productId) is { type: ProductType.SUBSCRIPTION } product ? GetFormattedIntroductoryPriceString(ReadIntroductoryPrice(product)) : "";

    public static string GetFormattedIntroductoryPriceString(IntroductoryPriceData? info)
    {
        if (info != null)
            return Format(info.localizedPriceString, info.localizedPrice, info.isoCurrencyCode);
        Log.Warning("Empty subscription info");
        return "";
    }

    static IntroductoryPriceData ReadIntroductoryPrice(Product product)
    {
        var details = JsonNode.Parse(product.details);
        return new(details["introductoryPrice"].asString, (decimal)(details["introductoryPriceAmountMicros"].asInt / MICROS), details["price_currency_code"].asString);
    }

    /// <summary>Not every font knows every currency's sign: letters do.</summary>
    static string Format(string text, decimal price, string isoCurrencyCode)
    {
        text = text.Replace('\u00a0', ' ');
        return text.All(static character => Label.HasGlyph(character)) ? text : $"{isoCurrencyCode} {price:N2}";
    }
}

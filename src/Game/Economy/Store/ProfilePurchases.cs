namespace Tumblebox;

/// <summary>Everything that the player ever paid for.</summary>
public sealed class ProfilePurchases() : ProfileEntry("previousPurchases")
{
    /// <param name="product">Its id in the catalogue.</param>
    /// <param name="date">By the device's clock, in UTC.</param>
    /// <param name="price">In US dollars.</param>
    /// <param name="originalPrice">In the shop's currency.</param>
    /// <param name="transaction">The shop's own number for it; empty for gifts and for old entries.</param>
    public sealed record Purchase(string product, DateTime date, decimal price, decimal originalPrice, string originalCurrency, string transaction = "")
    {
        public Purchase(JsonNode node) : this(node["product"].asString, JSONUtils.DecodeDate(node["date"]), JSONUtils.DecodeDecimal(node["price"]),
            JSONUtils.DecodeDecimal(node["originalPrice"]), node["originalCurrency"].asString, node["transaction"].asString) { }

        public JsonNode Serialize()
        {
            var json = JsonNode.NewObject();
            json["product"] = product;
            json["date"] = JSONUtils.EncodeDate(date);
            json["price"] = JSONUtils.EncodeDecimal(price);
            json["originalPrice"] = JSONUtils.EncodeDecimal(originalPrice);
            json["originalCurrency"] = originalCurrency;
            json["transaction"] = transaction;
            return json;
        }
    }

    /// <summary>The oldest first.</summary>
    public List<Purchase> purchases { get; private set; } = [];

    /// <summary>In US dollars.</summary>
    public float ltv => (float)purchases.Sum(static purchase => purchase.price);

    /// <summary>Saves nothing.</summary>
    public void Add(string product, DateTime date, decimal price, decimal originalPrice, string originalCurrency, string transaction = "") =>
        purchases.Add(new(product, date, price, originalPrice, originalCurrency, transaction));

    public bool WasPurchased(string product) => purchases.Exists(purchase => purchase.product == product);

    public bool HasTransaction(string transaction) => purchases.Exists(purchase => purchase.transaction == transaction);

    public override void Reset() => purchases = [];

    public override void Load(JsonNode data, int version)
    {
        if (data.isAbsent)
            return;
        // Older profiles only knew what was bought.
        purchases = [.. data["productsId"].Select(static id => new Purchase(id.asString, default, 0, 0, "")), .. data["purchases"].Select(static node => new Purchase(node))];
    }

    public override JsonNode Save(DateTime timestamp)
    {
        var json = JsonNode.NewObject();
        json["purchases"] = JsonNode.NewArray(purchases.Select(static purchase => purchase.Serialize()));
        return json;
    }
}

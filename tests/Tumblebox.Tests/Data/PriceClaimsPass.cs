/*
 * Checks promises such as "30 % more" by turning each offer into coins and comparing them with
 * what the coin packs would give for the same price. FindClaims gathers the offers from templates,
 * tables and code as place, promised percentage, coins and price. GetWorth counts the contents in
 * coins, and GetCoins reads the coins for a price off the packs. All prices go through GetPrice,
 * which depends on m_currency, so FindFaults repeats everything for each known currency.
 */
using System.Text.RegularExpressions;

namespace Tumblebox.Tests;

/// <summary>"30 % more" has to be true: what is promised beside a price is compared with the store's own packs of coins, in every currency.</summary>
public sealed partial class PriceClaimsPass : DataPass
{
    /// <summary>
    /// Coins counted for one piece of any payout that is neither coins nor unlimited.
    /// </summary>
    const int BOOSTER = 60;
    /// <summary>
    /// Coins counted for an "unlimited" payout as a whole, whatever its amount.
    /// </summary>
    const int HOURS_OF_LIVES = 200;

    readonly Dictionary<string, JsonNode> m_products = JSONUtils.LoadResource("JSON/Store.json")["products"].ToDictionary(static product => product["id"].asString);

    /// <summary>
    /// Shared by all the price methods; it has to be set before the claims are enumerated.
    /// </summary>
    Currency m_currency = Currency.KNOWN[0];

    [GeneratedRegex("""percentMore="(\d+)""")]
    private static partial Regex PercentMore();

    [GeneratedRegex("""productID="(\w+)" discount="(\d+)""")]
    private static partial Regex Discount();

    public override IEnumerable<string> FindFaults()
    {
        foreach (var currency in Currency.KNOWN)
        {
            // FindClaims is an iterator and works out its prices during the loop below, so the
            // currency must not change until that loop has ended.
            m_currency = currency;
            foreach (var (place, percent, coins, price) in FindClaims())
            {
                // An offer of 1500 coins, at a price for which the packs give 1000, holds 100 *
                // (1.5 - 1) = 50 % more.
                var real = 100 * (coins / GetCoins(price) - 1);
                if (real < percent)
                    yield return $"{place} promises {percent} % more, and holds {real:N0} % in {currency.code}.";
            }
        }
    }

    IEnumerable<(string place, int percent, double coins, double price)> FindClaims()
    {
        // One percentage from the popup's template is held against all seasonal products. If the
        // attribute is gone, the group is empty and int.Parse throws, which ends the pass.
        var season = int.Parse(PercentMore().Match(File.ReadAllText(Path.Combine(Folders.assets, "Prefabs/UI/Popups/SeasonalEventSale.xml"))).Groups[1].Value, null);
        foreach (var id in JSONUtils.LoadResource("JSON/SeasonalEvents.json")["events"].Select(static sale => sale["saleProductID"].asString).Where(static id => id.Length > 0).Distinct())
            yield return ($"JSON/Store.json: {id}", season, GetWorth(id), GetPrice(id));
        yield return ($"{nameof(SaleHomePanelButton)}.cs", SaleHomePanelButton.PERCENT_MORE, GetWorth("doublePack"), GetPrice("doublePack"));
        foreach (var entry in JSONUtils.LoadResource("JSON/Services/RemoteConfiguration.json")["production"])
        {
            // Entries whose parameters hold no segmentedSale object promise nothing here and are
            // skipped.
            if (entry["parameters"]["segmentedSale"] is not { isObject: true } sale)
                continue;
            var product = sale["productId"].asString;
            // The rewards come on top of what the product itself pays out.
            var coins = GetWorth(product) + sale["rewards"].Sum(static reward => GetWorth(reward["type"].asString, reward["amount"].asInt));
            yield return ($"JSON/Services/RemoteConfiguration.json: {sale["id"].asString}", sale["morePrecent"].asInt, coins, GetPrice(product));
        }
        // "30 % off" is the same promise the other way round.
        foreach (Match card in Discount().Matches(File.ReadAllText(Path.Combine(Folders.assets, "Prefabs/UI/Elements/StoreContent.xml"))))
            yield return ($"Prefabs/UI/Elements/StoreContent.xml: {card.Groups[1].Value}", 0, GetWorth(card.Groups[1].Value), GetPrice(card.Groups[1].Value) / (1 - int.Parse(card.Groups[2].Value, null) / 100.0));
        var discounts = JSONUtils.LoadResource("JSON/Config/Android/Config.json")["chainSale"]["discountValues"].Select(static value => value.asInt).ToArray();
        foreach (var (id, template) in JSONUtils.LoadResource("JSON/ChainSaleDetails.json")["templates"].members)
        {
            // The first product goes with the second discount value, and Zip stops at the shorter
            // list. Dividing restores the price before the discount: 8 at 20 % off was 8 / 0.8 =
            // 10, and the contents must be worth at least the coins for 10.
            foreach (var (product, discount) in template["iaps"].Select(static product => product.asString).Zip(discounts.Skip(1)))
                yield return ($"JSON/ChainSaleDetails.json: {product} of template {id}", 0, GetWorth(product), GetPrice(product) / (1 - discount / 100.0));
        }
    }

    double GetPrice(string product) => (double)m_currency.GetPrice((decimal)m_products[product]["price"].asDouble);

    /// <summary>What a product holds, in coins.</summary>
    double GetWorth(string product) => m_products[product]["payouts"].Sum(payout => payout["subType"].asString == "removeAds"
        ? GetCoins(GetPrice("removeAds")) : GetWorth(payout["subType"].asString, payout["quantity"].asInt));

    /// <summary>
    /// "coin" and "coins" both count by their amount, since a final s is cut off. So 500 coins are
    /// worth 500, and three of a booster 3 * 60 = 180.
    /// </summary>
    static double GetWorth(string kind, int amount) => kind.TrimEnd('s') == "coin" ? amount : kind.StartsWith("unlimited", StringComparison.Ordinal) ? HOURS_OF_LIVES : amount * BOOSTER;

    /// <summary>How many coins a pack of that price would hold.</summary>
    double GetCoins(double price)
    {
        // The pack of no coins for no money gives prices below the cheapest pack a lower end to be
        // measured from.
        var packs = m_products.Values.Where(static product => product["id"].asString.StartsWith("coinPack", StringComparison.Ordinal))
            .Select(product => (price: GetPrice(product["id"].asString), coins: GetWorth(product["id"].asString))).Prepend((price: 0, coins: 0)).OrderBy(static pack => pack.price).ToArray();
        // A price of 0 is met by the very first entry, and Max then moves on to 1, so that there
        // is an entry below.
        var next = Math.Max(1, Array.FindIndex(packs, pack => pack.price >= price));
        var (below, above) = (packs[next - 1], packs[next]);
        // Between two packs the coins grow evenly with the price: with 1000 coins for 2 and 3000
        // for 4, a price of 3 gives 2000.
        return below.coins + (above.coins - below.coins) * (price - below.price) / (above.price - below.price);
    }
}

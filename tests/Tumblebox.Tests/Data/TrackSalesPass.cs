/*
 * Follows the endless sales from their steps and calendar to the store's products, the reward
 * tables, the themes and the popups. Whatever is named has to exist, each template needs three
 * products and three rewards, and the sales of the calendar may not overlap.
 */
namespace Tumblebox.Tests;

/// <summary>Every step of the trains has something in it, also those that few players ever reach, and every one of the calendar can be shown.</summary>
public sealed class TrackSalesPass : DataPass
{
    const string PATH = "JSON/CustomEndlessSales.json";

    public override IEnumerable<string> FindFaults()
    {
        var rewards = JSONUtils.LoadResource("JSON/Rewards.json");
        var products = JSONUtils.LoadResource("JSON/Store.json")["products"].Select(static p => p["id"].asString).ToHashSet();
        var (popups, calendar) = (JSONUtils.LoadResource("JSON/UI/Popups.json")["popups"], JSONUtils.LoadResource(PATH));
        var bought = calendar["templates"].members.SelectMany(static t => t.Value["iaps"]).Select(static p => p.asString);
        var free = calendar["templates"].members.SelectMany(static t => t.Value["rewards"]).Select(static r => r.asString);
        foreach (var product in EndlessSaleManager.SALE_NUM_TO_ID.Values.Concat(bought).Where(p => !products.Contains(p)))
            yield return $"The store has no \"{product}\".";
        // Joins two sources: the numbered tables, from the prefix with 1 up to the prefix with
        // MAX_SALES, and those that the calendar's templates name.
        foreach (var table in Enumerable.Range(1, EndlessSaleManager.MAX_SALES).Select(static step => $"{EndlessSaleManager.REWARD_PREFIX}{step}").Concat(free).Where(t => rewards[t].isAbsent))
            yield return $"There are no rewards \"{table}\".";
        foreach (var (id, _) in calendar["templates"].members.Where(static t => t.Value["iaps"].Count() != 3 || t.Value["rewards"].Count() != 3))
            yield return $"{PATH}: the template \"{id}\" has no three products, or no three rewards.";
        CustomEndlessSaleProperties? before = null;
        foreach (var sale in calendar["sales"].Select(static json => new CustomEndlessSaleProperties(json)))
        {
            if (SaleTheme.Find(sale.theme) == null || popups[sale.popupName].isAbsent)
                yield return $"{PATH}: \"{sale.id}\" has no theme \"{sale.theme}\", or no popup \"{sale.popupName}\".";
            // Each sale is compared with the one before it in the file, so the calendar has to be
            // in order of time. Beginning at the very moment the former ends is allowed.
            if (sale.startTime >= sale.endTime || before != null && sale.startTime < before.endTime)
                yield return $"{PATH}: \"{sale.id}\" begins too early, or ends too soon.";
            // Also set after a faulty sale, so the next one is measured against that one's end.
            before = sale;
        }
    }
}

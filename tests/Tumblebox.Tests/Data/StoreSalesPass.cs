/*
 * Holds each entry of the seasonal store calendar against the themes, popups and templates it
 * refers to, and against its own start and end. Faults are yielded one by one, so a sale with
 * several mistakes gives several messages and those after it are checked as well.
 */
namespace Tumblebox.Tests;

/// <summary>The store only dresses up on a few days: what its calendar names has to be there before.</summary>
public sealed class StoreSalesPass : DataPass
{
    public override IEnumerable<string> FindFaults()
    {
        var popups = JSONUtils.LoadResource("JSON/UI/Popups.json")["popups"];
        foreach (var sale in JSONUtils.LoadResource("JSON/SeasonalStoreSaleEvents.json")["sales"].Select(static json => new SeasonalStoreSaleProperties(json)))
        {
            if (SaleTheme.Find(sale.theme) == null)
                yield return $"The store sale \"{sale.id}\" has no theme \"{sale.theme}\".";
            if (!popups.Has(sale.storePopupName))
                yield return $"The store sale \"{sale.id}\" has no popup \"{sale.storePopupName}\".";
            foreach (var template in new[] { sale.buttonPath, sale.bottomBarButtonPath, sale.storeContentPath }.Where(static path => IsMissing(typeof(Template), path)))
                yield return $"The store sale \"{sale.id}\" has no template \"{template}\".";
            // A start that was left at its default counts as never, and so does an end equal to
            // the start.
            if (sale.startTime == default || sale.endTime <= sale.startTime)
                yield return $"The store sale \"{sale.id}\" never runs.";
        }
    }
}

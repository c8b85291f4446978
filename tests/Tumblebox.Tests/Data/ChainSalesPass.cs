/*
 * Compares the chain sales with the popups, strings, store products and rewards they name, and
 * yields a line for each group of checks that fails. The first loop goes through the sales and
 * what they show, the second through the templates and what they sell and give. It is an iterator,
 * so the tables are loaded and compared only while DataTests enumerates the result.
 */
namespace Tumblebox.Tests;

/// <summary>A chain of offers runs on two days a month: what its calendar and its templates name has to be there before.</summary>
public sealed class ChainSalesPass : DataPass
{
    public override IEnumerable<string> FindFaults()
    {
        var details = JSONUtils.LoadResource("JSON/ChainSaleDetails.json");
        var popups = JSONUtils.LoadResource("JSON/UI/Popups.json")["popups"];
        var texts = JSONUtils.LoadResource("JSON/Strings/en/Sales.json");
        foreach (var sale in details["sales"].Select(static json => new ChainSaleProperties(json)))
        {
            if (SaleTheme.Find(sale.theme) == null || new[] { sale.chestPath, sale.openChestPath }.Any(path => IsMissing(typeof(Sprite), path)))
                yield return $"The chain of offers \"{sale.id}\" has no theme \"{sale.theme}\", or that has no chests.";
            // The button is optional and the popup is not: && binds tighter than ||, so an empty
            // buttonPath skips only the test of the template.
            if (!popups.Has(sale.popupName) || sale.buttonPath.Length > 0 && IsMissing(typeof(Template), sale.buttonPath))
                yield return $"The chain of offers \"{sale.id}\" has no popup \"{sale.popupName}\" or no button \"{sale.buttonPath}\".";
            if (texts[sale.shareStringKey].isAbsent || IsMissing(typeof(Texture), sale.shareImagePath))
                yield return $"The chain of offers \"{sale.id}\" has no text or no picture to share.";
            // A start left at its default counts as no date at all, and an end equal to the start
            // is refused too.
            if (sale.startTime == default || sale.endTime <= sale.startTime)
                yield return $"The chain of offers \"{sale.id}\" never runs.";
        }
        var products = JSONUtils.LoadResource("JSON/Store.json")["products"].Select(static product => product["id"].asString).ToHashSet();
        var rewards = JSONUtils.LoadResource("JSON/Rewards.json");
        foreach (var (id, template) in details["templates"].members)
        {
            // Exactly three are wanted, so two or four are reported as well, and so is a single id
            // that the store's table lacks.
            if (template["iaps"].Count() != 3 || template["iaps"].Any(product => !products.Contains(product.asString)))
                yield return $"The chain's template \"{id}\" has no three products.";
            if (!rewards.Has(template["firstReward"].asString) || !rewards.Has(template["finalReward"].asString))
                yield return $"The chain's template \"{id}\" has no gift, or nothing in its chest.";
        }
    }
}

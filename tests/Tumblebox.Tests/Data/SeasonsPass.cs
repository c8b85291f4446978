/*
 * Looks up the popups, templates and sale product that each season names, and checks that its sale
 * is whole and its dates are in order. Most of these names are optional: an empty one means that
 * the season goes without, and only a name that is filled in has to lead somewhere. Each check
 * yields its own lines, so one season can appear several times.
 */
namespace Tumblebox.Tests;

/// <summary>A season is only seen in its own weeks: what it wears and sells has to be there before.</summary>
public sealed class SeasonsPass : DataPass
{
    public override IEnumerable<string> FindFaults()
    {
        var popups = JSONUtils.LoadResource("JSON/UI/Popups.json")["popups"];
        var products = JSONUtils.LoadResource("JSON/Store.json")["products"].Select(static product => product["id"].asString).ToHashSet();
        foreach (var season in JSONUtils.LoadResource("JSON/SeasonalEvents.json")["events"].Select(static json => new SeasonalEventProperties(json)))
        {
            // The sale, the endless offer and the choice of one each have their own popup, and any
            // of them may be left empty.
            foreach (var popup in new[] { season.salePopupID, season.endlessPopupID, season.pickOnePopupID }.Where(id => id.Length > 0 && !popups.Has(id)))
                yield return $"The season \"{season.id}\" has no popup \"{popup}\".";
            string[] templates = [season.saleButtonPrefab, season.endlessButtonPrefab, season.pickOneButtonPrefab, season.weeklyChallengeTitle, season.levelCounter, season.playButtonDecoration, season.scenery];
            foreach (var template in templates.Where(static path => path.Length > 0 && IsMissing(typeof(Template), path)))
                yield return $"The season \"{season.id}\" has no template \"{template}\".";
            if (season.saleProductID.Length > 0 && !products.Contains(season.saleProductID))
                yield return $"The season \"{season.id}\" has no product \"{season.saleProductID}\".";
            // Product, popup and button belong together: either all three are empty or all three
            // are filled. A season with a product and a popup but no button is reported.
            if ((season.saleProductID.Length, season.salePopupID.Length, season.saleButtonPrefab.Length) is not ((0, 0, 0) or ( > 0, > 0, > 0)))
                yield return $"The season \"{season.id}\" has only a part of a sale.";
            // Equal dates count as never running, too.
            if (season.endDate <= season.startDate)
                yield return $"The season \"{season.id}\" never runs.";
        }
    }
}

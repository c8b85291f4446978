namespace Tumblebox.Tests;

/// <summary>A theme is only seen on the days of its sales: what it names has to be there before.</summary>
public sealed class SaleThemesPass : DataPass
{
    public override IEnumerable<string> FindFaults()
    {
        var texts = JSONUtils.LoadResource("JSON/Strings/en/Sales.json");
        foreach (var theme in SaleTheme.all)
        {
            if (texts[theme.titleID].isAbsent)
                yield return $"The theme \"{theme.id}\" has no title \"{theme.titleID}\".";
            foreach (var picture in theme.guests.Append(theme.picture).Append(theme.tunnel).Append(theme.toy).Append(theme.star).Append(theme.flake).Where(static p => p.Length > 0 && IsMissing(typeof(Sprite), p)))
                yield return $"The theme \"{theme.id}\" has no picture \"{picture}\".";
        }
    }
}

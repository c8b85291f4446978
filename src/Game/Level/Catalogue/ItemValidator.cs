/*
 * Looks for faults in an item's properties, such as missing files, tags where none may be or a bad
 * bomb id. FindFaults yields descriptions one at a time, and Validate turns them into issues and a
 * verdict; IsValid needs just the verdict.
 */
namespace Tumblebox;

/// <summary>Checks an entry of the catalogue of items.</summary>
public static class ItemValidator
{
    public static bool IsValid(ItemProperties? item) => Validate(item, null, breakOnIssue: true);

    /// <summary>False when anything was found.</summary>
    /// <param name="issues">Takes what is found, if it is given.</param>
    /// <param name="breakOnIssue">The first one is enough.</param>
    public static bool Validate(ItemProperties? item, List<ValidationIssue>? issues, bool breakOnIssue)
    {
        var isValid = true;
        // FindFaults runs lazily, so the break below also spares the checks after the first fault,
        // with the resources they would load. A null item counts as one fault.
        foreach (var description in item == null ? ["Item's properties in null"] : FindFaults(item))
        {
            isValid = false;
            issues?.Add(new Issue(item?.id ?? "NULL", description));
            if (breakOnIssue)
                break;
        }
        return isValid;
    }

    static IEnumerable<string> FindFaults(ItemProperties item)
    {
        // An empty path is caught before loading, so a template gives at most one of the two
        // faults.
        if (item.templatePath.Length == 0)
            yield return "Template not defined";
        else if (Resources.Load<Template>(item.templatePath) == null)
            yield return "Template file not found";
        // Other types pass without a portrait.
        if (item.type == Item.Type.NORMAL)
        {
            if (item.portrait.Length == 0)
                yield return "Portrait not defined";
            else if (Resources.Load<Sprite>(item.portrait) == null)
                yield return "Portrait file not found";
        }
        if (item.tags.Count > 0)
        {
            if (item.type == Item.Type.RESERVED)
                yield return "Reserved items can't have tags";
            if (Item.IsSpecial(item.type))
                yield return "Special items can't have tags";
        }
        if (item.type == Item.Type.COLOR_BOMB && !ColorBomb.IsValidID(item.id))
            yield return "Invalid color bomb ID";
    }

    /// <summary>
    /// Keeps the id beside the description, or "NULL" when there was no item to take it from.
    /// </summary>
    public sealed class Issue(string item, string description) : ValidationIssue(Severity.ERROR, description)
    {
        public override Type type => Type.ITEM;
        public string item { get; } = item;
    }
}

/*
 * Collects the toys of all Family subclasses once, when the class is first used, and turns them
 * into asset files. MakeModels is the way in: the ids limit only which models are made, while the
 * templates and the catalogue are rewritten for all toys. Packing comes last because the files
 * have to be on disk by then.
 */
using System.Text;

namespace Tumblebox.Workshop;

/// <summary>Writes all toys into the game's assets: model, template and line in the catalogue.</summary>
static class ToyShop
{
    const string CATALOGUE = "JSON/Items.json", TEMPLATES = "Items/Normal";

    /// <summary>All ordinary toys with the tag of their family, in the catalogue's order.</summary>
    public static IReadOnlyList<(string id, Toy toy, string tag)> toys { get; } =
    [
        .. from type in typeof(Family).Assembly.GetTypes()
           where type.IsSubclassOf(typeof(Family))
           let family = (Family)Activator.CreateInstance(type)!
           from entry in family.toys
           orderby entry.id
           select (entry.id, entry.toy, family.tag),
    ];

    /// <param name="ids">Only these models; all of them when there is none.</param>
    public static void MakeModels(string[] ids)
    {
        // An id that matches no ordinary toy is passed over without an error.
        var wanted = toys.Where(t => ids.Length == 0 || ids.Contains(t.id)).ToList();
        // Make runs on several threads at once, so paint and warp functions must not change shared
        // state.
        Parallel.ForEach(wanted, t => Assets.Write($"Models/Items/{t.id}.model", t.toy.Make().Write));
        SpecialShop.MakeModels(ids);
        RemoveLeftovers();
        foreach (var (id, _, _) in toys)
            Assets.Write($"{TEMPLATES}/{id}.xml", $"<Toy name=\"{id}\" model=\"Items/{id}\"/>\n");
        Assets.Write(CATALOGUE, Catalogue());
        BundleShop.Pack();
        Console.WriteLine($"{wanted.Count} of {toys.Count} toys made");
    }

    /// <summary>Toys that were given up since the last time.</summary>
    static void RemoveLeftovers()
    {
        var known = toys.Select(t => t.id).ToHashSet();
        // GetFiles returns a finished array, so deleting inside the loop does not disturb it.
        foreach (var template in Directory.GetFiles(Assets.PathOf(TEMPLATES + "/"), "*.xml"))
        {
            var id = Path.GetFileNameWithoutExtension(template);
            if (known.Contains(id))
                continue;
            File.Delete(template);
            // File.Delete accepts a file that is already gone.
            File.Delete(Assets.PathOf($"Models/Items/{id}.model"));
        }
    }

    static string Catalogue()
    {
        // Ordinary toys come first, then the special ones, whose empty tag list is written as [].
        var entries = toys.Select(t => Entry(t.id, "normal", $"{TEMPLATES}/{t.id}", [t.tag]))
            .Concat(SpecialShop.items.Select(i => Entry(i.id, i.type, SpecialShop.TemplateOf(i), [])));
        return new StringBuilder("{\n  \"items\": [\n").AppendJoin(",\n", entries).Append("\n  ]\n}\n").ToString();
    }

    static string Entry(string id, string type, string template, IEnumerable<string> tags)
    {
        var labels = string.Join(", ", tags.Select(t => $"\"{t}\""));
        return $$"""    { "id": "{{id}}", "type": "{{type}}", "templatePath": "{{template}}", "portrait": "Portraits/Items/{{id}}", "tags": [{{labels}}] }""";
    }
}

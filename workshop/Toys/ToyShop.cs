using System.Text;

namespace Tumblebox.Workshop;

/// <summary>Writes all toys into the game's assets: model, template and line in the catalogue.</summary>
static class ToyShop
{
    static IEnumerable<Family> families =>
        [new Animals(), new Bakery(), new Bugs(), new FairyTale(), new Numbers(), new Space(), new Fruit(), new Letters(), new Meals(), new Home(), new Kitchen(), new Nature(), new Playthings(), new Sport(), new School(), new Clothes(), new Sea(), new Sweets(), new Tools(), new Vegetables(), new Vehicles(), new Music()];

    /// <param name="ids">Only these models; all of them when there is none.</param>
    public static void MakeModels(string[] ids)
    {
        var toys = families.SelectMany(f => f.toys.Select(t => (t.id, t.toy, f.tag))).OrderBy(t => t.id, StringComparer.Ordinal).ToList();
        var wanted = toys.Where(t => ids.Length == 0 || ids.Contains(t.id)).ToList();
        Parallel.ForEach(wanted, t => Assets.Write($"Models/Items/{t.id}.model", t.toy.Make().Write));
        foreach (var (id, _, _) in toys)
            Assets.Write($"Items/Normal/{id}.xml", $"<Toy name=\"{id}\" model=\"Items/{id}\"/>\n");
        Assets.Write("JSON/Items.json", Catalogue(toys.Select(t => (t.id, t.tag))));
        Console.WriteLine($"{wanted.Count} of {toys.Count} toys made");
    }

    static string Catalogue(IEnumerable<(string id, string tag)> toys)
    {
        var entries = toys.Select(t => $$"""
                { "id": "{{t.id}}", "type": "normal", "templatePath": "Items/Normal/{{t.id}}", "portrait": "Portraits/Items/{{t.id}}", "tags": ["{{t.tag}}"] }
            """);
        return new StringBuilder("{\n  \"items\": [\n").AppendJoin(",\n", entries).Append("\n  ]\n}\n").ToString();
    }
}

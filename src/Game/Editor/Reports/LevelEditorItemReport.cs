/*
 * Builds a CSV with one row for each item that is neither reserved nor weekly, sorted by id.
 * Generate first goes through the levels in all difficulties and notes for each item which of them
 * ask for it by id and, kept apart, which by tag. Describe then turns each item into a row, for
 * which Measure creates its model for a moment. HEADER and Describe must keep the same order of
 * columns.
 */
using System.Text;

namespace Tumblebox;

/// <summary>A table of all items for a spreadsheet: which levels use them, and how large they are.</summary>
public static class LevelEditorItemReport
{
    const string HEADER = "Item,Type,First Level,Level Count,Levels,Tag Level Count,Tag Levels,Total Count,Path,Bounding Volume,Aspect Ratio";

    /// <returns>Where it was written.</returns>
    public static string Generate()
    {
        var items = ItemManager.properties.Where(static item => item.type is not (Item.Type.RESERVED or Item.Type.WEEKLY))
            .OrderBy(static item => item.id, StringComparer.Ordinal).ToList();
        // Sets, so a level that uses an item in several waves or difficulties counts once; sorted,
        // so that Min is the first level.
        var direct = items.ToDictionary(static item => item.id, static _ => new SortedSet<int>());
        var byTag = items.ToDictionary(static item => item.id, static _ => new SortedSet<int>());
        foreach (var (index, _, level) in LevelEditorReport.ReadLevels())
        {
            foreach (var id in level.goals!.waves.SelectMany(static wave => wave.items).Select(static item => item.id).Concat(level.board!.items.Select(static item => item.id)))
                Count(id, index + 1);
        }
        var text = new StringBuilder().AppendLine(HEADER);
        foreach (var item in items)
            text.AppendLine(Describe(item, direct[item.id], byTag[item.id]));
        return LevelEditorReport.Write("Items", text);

        void Count(string id, int number)
        {
            if (direct.TryGetValue(id, out var levels))
            {
                levels.Add(number);
                return;
            }
            // An id that is neither in the table nor a tag is left out silently.
            if (!ItemFace.IsTag(id))
                return;
            var tagged = items.Where(item => item.tags.Contains(id[1..])).ToList();
            if (tagged.Count == 0)
                throw new IOException($"Level {number} asks for the tag '{id[1..]}', which no item has: there is no report with it.");
            foreach (var item in tagged)
                byTag[item.id].Add(number);
        }
    }

    static string Describe(ItemProperties item, SortedSet<int> levels, SortedSet<int> tagLevels)
    {
        var size = Measure(item);
        var smallest = MathF.Min(size.X, MathF.Min(size.Y, size.Z));
        // Longest side divided by shortest: a box of 2 x 1 x 4 gives 4.000, beside a volume of
        // 8.000. A flat or missing box gives 0, which avoids dividing by zero.
        var ratio = smallest > 0 ? MathF.Max(size.X, MathF.Max(size.Y, size.Z)) / smallest : 0;
        // The last count is a sum, not a union: levels 3 and 5 by id and level 5 by tag give 3.
        // Lists use spaces, since a comma would start a new cell.
        return $"{item.id},{JSONUtils.EnumToKey(item.type)},{(levels.Count > 0 ? levels.Min : "")},{levels.Count},{List(levels)},{tagLevels.Count},{List(tagLevels)},{levels.Count + tagLevels.Count},{item.templatePath},{size.X * size.Y * size.Z:0.000},{ratio:0.000}";

        static string List(SortedSet<int> numbers) => string.Concat(numbers.Select(static number => $"{number} "));
    }

    /// <summary>The box around all that one can take hold of; nothing when there is nothing.</summary>
    static Vector3 Measure(ItemProperties item)
    {
        var template = ResourcesManager.Load<Template>(item.templatePath);
        var model = template?.Create();
        var colliders = model == null ? [] : model.GetAllInChildren<Collider>();
        var size = Vector3.Zero;
        if (colliders.Count > 0)
        {
            // Starts from a real collider's box, because an empty one would draw the origin into
            // the result.
            var bounds = colliders[0].bounds;
            foreach (var collider in colliders)
                bounds.Encapsulate(collider.bounds);
            size = bounds.size;
        }
        else
        {
            foreach (var cell in new[] { "bounding volume", "aspect ratio" })
                Log.Warning($"Failed to get {cell} for item '{item.id}' (nothing of it can be touched)");
        }
        // The model was only needed for its colliders and goes before the next item is measured.
        if (model != null)
            model.DestroyNow();
        return size;
    }
}

/*
 * Reads the catalogue of shapes from a JSON resource once at start and answers lookups by id.
 * Entries go into a dictionary first, from which the sorted array is made. Area counts are found
 * on demand by building a template's model, and then remembered by id.
 */
namespace Tumblebox;

/// <summary>The catalogue of board shapes.</summary>
public sealed class ShapeManager : ManagerBase
{
    const string PATH = "JSON/Shapes.json";

    public static ShapeManager instance => Current<ShapeManager>();

    /// <summary>Sorted by id.</summary>
    public static ShapeProperties[] properties { get => field ?? []; private set; }

    static Dictionary<string, ShapeProperties> propertiesById => field ??= [];
    static Dictionary<string, int> areasPerShape => field ??= [];

    public override void Init()
    {
        try
        {
            var shapes = JSONUtils.LoadResource(PATH)["shapes"];
            if (!shapes.isArray)
                throw new FormatException("there is no catalogue of shapes.");
            foreach (var node in shapes)
            {
                var entry = new ShapeProperties(node);
                // Add throws on a repeated id, which ends loading in the catch below, before the
                // sorted array is set.
                propertiesById.Add(entry.id, entry);
            }
            properties = [.. propertiesById.Values.OrderBy(entry => entry.id, StringComparer.OrdinalIgnoreCase)];
            m_initialized = true;
        }
        catch (Exception error)
        {
            Log.Error($"{PATH}: {error.Message}");
        }
    }

    public static ShapeProperties? GetProperties(string? id) => string.IsNullOrEmpty(id) ? null : propertiesById.GetValueOrDefault(id);

    /// <summary>0 for what is not in the catalogue or has no template.</summary>
    public static int GetAreaCount(string? id)
    {
        if (id != null && areasPerShape.TryGetValue(id, out var known))
            return known;
        // A shape without a template returns 0 before anything is stored, so the next call tries
        // again.
        var template = GetProperties(id) is { } properties ? ResourcesManager.Load<Template>(properties.templatePath) : null;
        if (template == null)
            return 0;
        // The model is created inactive and destroyed at once, because it is needed only for
        // counting its areas.
        var model = template.Create(active: false);
        var count = Shape.FindNumbered(model.transform, "Area").Count();
        model.DestroyNow();
        return areasPerShape[id!] = count;
    }
}

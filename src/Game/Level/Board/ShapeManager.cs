/*
 * Reads the shapes from a resource once in Init, into a dictionary for lookup by id and a sorted
 * array for listing. The static methods go through the current instance, and GetAreaCount builds a
 * shape's template briefly to count its areas, then remembers the number.
 */
namespace Tumblebox;

/// <summary>The catalogue of board shapes.</summary>
public sealed class ShapeManager : ManagerBase
{
    const string PATH = "JSON/Shapes.json";

    static Dictionary<string, int>? m_areasPerShape;

    readonly Dictionary<string, ShapeProperties> m_propertiesById = [];
    ShapeProperties[] m_properties = [];

    public static ShapeManager instance => Current<ShapeManager>();

    /// <summary>Sorted by id.</summary>
    public ShapeProperties[] properties => m_properties;

    public override void Init()
    {
        try
        {
            foreach (var node in JSONUtils.LoadResource(PATH)["shapes"])
            {
                var entry = new ShapeProperties(node);
                // A duplicate id throws here, which ends the reading: the sorted array stays
                // empty, but entries added before can still be looked up.
                m_propertiesById.Add(entry.id, entry);
            }
            m_properties = [.. m_propertiesById.Values.OrderBy(entry => entry.id, StringComparer.OrdinalIgnoreCase)];
            m_initialized = true;
        }
        catch (Exception error)
        {
            Log.Error($"{PATH}: {error.Message}");
        }
    }

    public static ShapeProperties? GetProperties(string? id) => string.IsNullOrEmpty(id) || instance == null ? null : instance.m_propertiesById.GetValueOrDefault(id);

    /// <summary>0 for what is not in the catalogue or has no template.</summary>
    public static int GetAreaCount(string? id)
    {
        m_areasPerShape ??= [];
        if (id != null && m_areasPerShape.TryGetValue(id, out var known))
            return known;
        var template = GetProperties(id) is { } properties ? ResourcesManager.Load<Template>(properties.templatePath) : null;
        // A failure isn't remembered, so the next call tries to load again.
        if (template == null)
            return 0;
        var model = template.Create(active: false);
        var count = Shape.FindNumbered(model.transform, "Area").Count();
        model.DestroyNow();
        // The id can't be null here, as GetProperties gives null for it and the method has
        // returned.
        return m_areasPerShape[id!] = count;
    }
}

/*
 * Builds a level's floor plan from a template, stretches it to the board and hands out random drop
 * points inside its areas. Each load clears the old shape, creates the model, gathers its numbered
 * colliders, measures the areas unscaled and then fits them to the board. The model doubles as the
 * sign that a shape is loaded: the properties and measured bounds are only used while it exists.
 * Saving stores the id and pose, and restoring loads by id before applying that pose.
 */
namespace Tumblebox;

/// <summary>Splits the floor of a level into regions: numbered areas in which items are dropped, and walls between them.</summary>
public sealed class Shape : Component
{
    public enum Type { NORMAL, RESERVED }

    // Items are dropped from high above: areas and walls must reach there.
    const float HEIGHT_SCALE = 10;
    const float ITEM_RADIUS = 0.4f;

    ShapeProperties? m_properties;
    SceneObject? m_model;
    Area[] m_areas = [];
    Collider[] m_walls = [];
    /// <summary>
    /// The areas' joint extent at scale 1, by which fitting divides. It is measured once per load,
    /// before any stretching, so that repeated fitting doesn't pile one scale on another.
    /// </summary>
    Bounds m_originalBounds;

    public bool loaded => m_model != null;
    public Area[] areas => m_areas;
    public Collider[] walls => m_walls;

    public void Init() { }

    public void Load(LevelShapeProperties? shape, Bounds bounds)
    {
        // Clearing comes before the lookup, so an unknown or missing id still removes the previous
        // shape.
        Reset();
        if (ShapeManager.GetProperties(shape?.id) is { } props)
            Load(props, bounds);
    }

    public void Load(string id, Bounds bounds) => Load(new LevelShapeProperties(id), bounds);

    public void Load(ShapeProperties? props, Bounds bounds)
    {
        Reset();
        m_properties = props;
        var template = props == null ? null : ResourcesManager.Load<Template>(props.templatePath);
        if (template == null)
            return;
        m_model = template.Create(transform);
        m_model.name = props!.id;
        m_model.transform.localPosition = Vector3.Zero;
        m_model.transform.localRotation = Quaternion.Identity;
        m_model.transform.localScale = Vector3.One;
        // An area's number is its index plus one: Area1 gets 1 and sits at index 0. GetPoint
        // relies on this.
        m_areas = [.. FindNumbered(m_model.transform, "Area").Select((collider, i) => new Area(i + 1, collider))];
        m_walls = [.. FindNumbered(m_model.transform, "Wall")];
        if (m_areas.Length == 0)
        {
            Log.Error($"The board shape \"{props.id}\" has no areas.");
            Reset();
            return;
        }
        m_originalBounds = m_areas[0].collider.bounds;
        foreach (var area in m_areas)
            m_originalBounds.Encapsulate(area.collider.bounds);
        FitInBounds(bounds);
    }

    public void Reset()
    {
        if (m_model != null)
            m_model.Destroy();
        m_model = null;
        m_properties = null;
        m_areas = [];
        m_walls = [];
    }

    public void FitInBounds(Bounds bounds)
    {
        if (m_model == null)
            return;
        transform.localPosition = bounds.center with { Y = 0 };
        // Areas that measure 4 by 5 on a board of 6 by 10 give factors 1.5 and 2; with
        // preserveAspect both become 1.5, so the shape fits without being distorted.
        var (x, z) = (bounds.size.X / m_originalBounds.size.X, bounds.size.Z / m_originalBounds.size.Z);
        if (m_properties!.preserveAspect)
            x = z = MathF.Min(x, z);
        m_model.transform.localScale = new(x, HEIGHT_SCALE, z);
        // Drop points depend on where the colliders are now, so they are worked out again after
        // each change of position and scale.
        foreach (var area in m_areas)
            area.CalculateGenerationPoints(bounds, ITEM_RADIUS);
    }

    /// <summary>Where to drop the next item of an area; of any area when there is none of that number.</summary>
    public Vector3 GetPoint(int index, Bounds bounds)
    {
        if (m_model == null)
            return Vector3.Zero;
        // Numbers start at 1. With three areas, 0 or 4 leads to a draw from 1 to 3.
        if (index < 1 || index > m_areas.Length)
            index = Rng.Range(1, m_areas.Length + 1);
        return m_areas[index - 1].GetRandomGenerationPoint() with { Y = Rng.Range(bounds.min.Y, bounds.max.Y) };
    }

    /// <summary>Null when the board has no shape.</summary>
    public JsonNode? Serialize()
    {
        if (m_model == null)
            return null;
        var json = JsonNode.NewObject();
        json["id"] = m_properties!.id;
        json["position"] = JSONUtils.EncodeVector3(m_model.transform.position);
        json["rotation"] = JSONUtils.EncodeQuaternion(m_model.transform.rotation);
        json["scale"] = JSONUtils.EncodeVector3(m_model.transform.localScale);
        return json;
    }

    public void Deserialize(JsonNode json, Bounds bounds)
    {
        Reset();
        if (json.isAbsent)
            return;
        Load(json["id"].asString, bounds);
        // An unknown id, a missing template and a model without areas all end here, as each leaves
        // no model after loading.
        if (m_model == null)
            throw new InvalidDataException($"The board shape \"{json["id"].asString}\" is gone.");
        // Loading has just fitted the model to the bounds; the saved pose and scale replace that
        // result, so they must come afterwards.
        m_model.transform.SetPose(JSONUtils.DecodeVector3(json["position"]), JSONUtils.DecodeQuaternion(json["rotation"]));
        m_model.transform.localScale = JSONUtils.DecodeVector3(json["scale"]);
    }

    /// <summary>The colliders of the children of a name that are numbered from 1, up to the first gap.</summary>
    internal static IEnumerable<Collider> FindNumbered(Transform model, string name)
    {
        for (var i = 1; ; i++)
        {
            var child = Utils.FindTransform(model, name + i, ignoreCase: true);
            var collider = child == null ? null : child.Get<Collider>();
            if (collider == null)
                yield break;
            yield return collider;
        }
    }
}

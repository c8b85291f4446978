namespace Tumblebox;

/// <summary>One region of a board's shape, and the places where its items are dropped.</summary>
public sealed class Area
{
    const float DEFAULT_AREA = 48.42f;
    const float CAST_HEIGHT = 20;

    /// <summary>With fewer places than that, a finer grid looks for more.</summary>
    const int FEW_POINTS = 4;

    static readonly Color32[] COLORS =
    [
        new(0, 0, 0, 0),
        new(0x64, 0xD2, 0xFF, 255), new(0xFF, 0x37, 0x5F, 255), new(0x30, 0xD1, 0x58, 255), new(0xFF, 0x9F, 0x0A, 255),
        new(0x0A, 0x84, 0xFF, 255), new(0xBF, 0x5A, 0xF2, 255), new(0xAC, 0x8E, 0x68, 255), new(0xFF, 0x45, 0x3A, 255), new(0xFF, 0xD6, 0x0A, 255),
        new(0x0A, 0x84, 0xFF, 255), new(0xBF, 0x5A, 0xF2, 255), new(0xAC, 0x8E, 0x68, 255), new(0xFF, 0x45, 0x3A, 255), new(0xFF, 0xD6, 0x0A, 255),
    ];

    readonly int m_areaLayerMask = Layers.GetMask("Shape");
    readonly int m_wallLayerMask = Layers.GetMask("ShapeWall");
    int m_generationIndex;

    public Area(int index, Collider collider)
    {
        this.index = index;
        this.collider = collider;
    }

    /// <summary>From 1.</summary>
    public int index { get; }
    public Collider collider { get; }
    public Vector3[] generationPoints { get; private set; } = [];

    /// <summary>By which editors tell the areas apart.</summary>
    public static Color32 GetColor(int index) => COLORS[index >= COLORS.Length ? 1 + index % (COLORS.Length - 1) : index];

    public void CalculateGenerationPoints(Bounds bounds, float itemRadius)
    {
        itemRadius *= Board.itemScale;
        var step = itemRadius * MathF.Min(bounds.size.X * bounds.size.Z / DEFAULT_AREA, 1);
        var points = GridSearch(itemRadius, step);
        if (points.Count <= FEW_POINTS)
            points = GridSearch(itemRadius, step / 2);
        if (points.Count == 0)
            points.Add(collider.bounds.center);
        Utils.Shuffle(points);
        generationPoints = [.. points];
    }

    /// <summary>Goes round all of them before one comes again.</summary>
    public Vector3 GetRandomGenerationPoint()
    {
        if (generationPoints.Length == 0)
            return collider.bounds.center;
        m_generationIndex = (m_generationIndex + 1) % generationPoints.Length;
        return generationPoints[m_generationIndex];
    }

    // A place is good when an item that is dropped there meets this area first: no wall, no other area.
    List<Vector3> GridSearch(float itemRadius, float step)
    {
        var found = new List<Vector3>();
        var (min, size) = (collider.bounds.min, collider.bounds.size);
        var (columns, rows) = ((int)MathF.Round(size.X / step), (int)MathF.Round(size.Z / step));
        for (var x = 0; x <= columns; x++)
        {
            for (var z = 0; z <= rows; z++)
            {
                var point = min + new Vector3(x * step, 0, z * step);
                var ray = new Ray(point + Vector3.UnitY * CAST_HEIGHT, -Vector3.UnitY);
                if (Physics.Sweep(ray, itemRadius, out var hit, layers: m_areaLayerMask | m_wallLayerMask) && hit.collider == collider)
                    found.Add(point);
            }
        }
        return found;
    }
}

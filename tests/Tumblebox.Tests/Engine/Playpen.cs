namespace Tumblebox.Tests;

/// <summary>A floor and four walls, and toys of all the forms that toys come in.</summary>
static class Playpen
{
    public const float WIDTH = 6.9f;
    public const float DEPTH = 9.5f;

    public static void Build()
    {
        // Walls reach below the floor: in the seam between two boxes a toy would find no way out.
        AddWall(new(0, -1.5f, 0), new(20, 3, 20));
        AddWall(new(WIDTH / 2 + 1.5f, 5, 0), new(3, 50, 20));
        AddWall(new(-WIDTH / 2 - 1.5f, 5, 0), new(3, 50, 20));
        AddWall(new(0, 5, DEPTH / 2 + 1.5f), new(20, 50, 3));
        AddWall(new(0, 5, -DEPTH / 2 - 1.5f), new(20, 50, 3));
    }

    public static BoxCollider AddWall(Vector3 position, Vector3 size)
    {
        var wall = new SceneObject("Wall");
        wall.transform.position = position;
        var collider = wall.Add<BoxCollider>();
        collider.size = size;
        return collider;
    }

    public static List<Body> Pour(int count)
    {
        var toys = new List<Body>();
        for (var i = 0; i < count; i++)
        {
            var toy = AddToy(i);
            toy.transform.SetPose(new(Rng.Range(-3f, 3f), Rng.Range(2f, 5f), Rng.Range(-4.3f, 4.3f)), Rng.rotation);
            toys.Add(toy);
        }
        return toys;
    }

    public static Body AddToy(int kind, Transform? parent = null)
    {
        var toy = new SceneObject("Toy " + kind, parent);
        var body = toy.Add<Body>();
        switch (kind % 5)
        {
            case 0:
                toy.Add<BoxCollider>().size = new(0.7f, 0.45f, 0.55f);
                break;
            case 1:
                toy.Add<SphereCollider>().radius = 0.35f;
                break;
            case 2:
                toy.Add<CapsuleCollider>().radius = 0.18f;
                toy.Get<CapsuleCollider>()!.height = 0.9f;
                break;
            default:
                toy.Add<ModelCollider>().data = kind % 5 == 3 ? TEE : EGG;
                break;
        }
        return body;
    }

    /// <summary>Two bars: there is room under its arms, although its outline spans them.</summary>
    static readonly ModelData TEE = Model(Bar(new(0, 0.3f, 0), new(0.9f, 0.25f, 0.25f)), Bar(new(0, -0.1f, 0), new(0.25f, 0.55f, 0.25f)));

    static readonly ModelData EGG = Model([.. Enumerable.Range(0, 30).Select(i =>
    {
        var y = 1 - 2 * (i + 0.5f) / 30;
        var (sin, cos) = MathF.SinCos(i * 2.4f);
        var r = MathF.Sqrt(1 - y * y);
        return new Vector3(r * cos * 0.3f, y * 0.42f, r * sin * 0.3f);
    })]);

    static ModelData Model(params Vector3[][] parts) => new([], parts.Length == 1 ? parts : [[.. parts.SelectMany(p => p)], .. parts], default);

    public static Vector3[] Bar(Vector3 center, Vector3 size) =>
        [.. Enumerable.Range(0, 8).Select(i => center + size / 2 * new Vector3((i & 1) * 2 - 1, (i & 2) - 1, (i & 4) / 2 - 1))];
}

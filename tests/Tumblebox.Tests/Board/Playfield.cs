namespace Tumblebox.Tests;

/// <summary>The board as a level has it, with a hand, and toys that need no art.</summary>
sealed class Playfield
{
    /// <summary>What the interface leaves free on the lowest screen.</summary>
    public static readonly Rect GAME_AREA = new(60, 230, 960, 1360);

    public readonly HeadlessHost host = new();
    public Camera camera = null!;
    public Board board = null!;
    public Selection selection = null!;

    /// <summary>What the level would say to what arrives at the drop target.</summary>
    public Action<Collector, Item> onItemAttached = static (collector, _) => collector.Collect();

    public Playfield(double frameTime = 1 / 60.0)
    {
        host.frameTime = frameTime;
        host.Start(() =>
        {
            Config.Load(Config.DEFAULT_PATH, false);
            camera = Make("Camera").Get<Camera>()!;
            board = Make("Board").Get<Board>()!;
            board.Init();
            selection = new SceneObject("Selection").Add<Selection>();
            selection.Init(board);
            selection.active = true;
            board.SetGameArea(GAME_AREA);
            Collector.OnItemAttached += (collector, item) => onItemAttached(collector, item);
        });
    }

    public IEnumerable<Item> items => board.items ?? [];

    public Item Add(int kind, Vector3 position)
    {
        var item = board.AddItem(Playpen.AddToy(kind).sceneObject, "toy" + kind % 5, Item.Type.NORMAL);
        item.transform.SetPose(position, Rng.rotation);
        return item;
    }

    public void Pour(int count)
    {
        for (var i = 0; i < count; i++)
            board.PlaceItem(Add(i, default).transform, false);
    }

    public bool IsInside(Item item)
    {
        var position = item.transform.position;
        return board.bounds.Contains(position);
    }

    /// <summary>Where a place of the world is on the screen.</summary>
    public static Vector2 ToScreen(Vector3 position)
    {
        var point = Camera.main!.ToScreen(position);
        return new(point.X, point.Y);
    }

    static SceneObject Make(string prefab) => Resources.Load<Template>("Prefabs/Level/" + prefab)!.Create();
}

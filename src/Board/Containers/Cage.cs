namespace Tumblebox;

/// <summary>Shows the toy in it, but gives it away only at the drop target.</summary>
public sealed class Cage : Component, IContainer
{
    const string TEMPLATE = "Items/Special/Prefabs/cage";
    const float INNER_SCALE = 0.85f;
    const float EJECTING_SCALE_DURATION = 0.45f;

    Item m_item = null!;
    Item.GenerationParams m_generationParams = null!;
    SceneObject m_inner = null!;

    public static event Action<Cage>? OnOpened;

    public int count => 1;
    public bool isEmptied { get; private set; }

    /// <summary>Null when the catalogue doesn't know the item: there is nothing to show.</summary>
    public static Item? Create(Board board, Item.GenerationParams generationParams)
    {
        // Drawn now: the toy that is seen is the one that comes out.
        generationParams.id = ItemManager.ResolveID(generationParams.id);
        if (ItemManager.GetProperties(generationParams.id) is not { } properties)
        {
            Log.Warning($"There is no item \"{generationParams.id}\" to put into a cage.");
            return null;
        }
        var item = Item.Create(board, TEMPLATE, generationParams.id, Item.Type.CAGE);
        if (item == null)
            return null;
        var isSpammer = generationParams.modifier == Item.Modifier.SPAMMER;
        var inner = InnerModel.Create(item.transform, isSpammer ? Spammer.TEMPLATE : properties.templatePath, INNER_SCALE);
        if (inner == null)
        {
            item.sceneObject.Destroy();
            return null;
        }
        if (isSpammer)
            Spammer.ShowPicture(inner.transform, properties.portrait);
        Item.AddModifierEffect(inner.transform, generationParams.modifier);
        item.sceneObject.Add<Cage>().Init(generationParams, inner);
        return item;
    }

    public void Init(Item.GenerationParams generationParams, SceneObject inner)
    {
        m_item = Get<Item>()!;
        m_generationParams = generationParams;
        m_inner = inner;
    }

    public bool Contains(string id) => m_generationParams.id == id;

    public bool ContainsAny(List<string> ids) => ids.Contains(m_generationParams.id);

    /// <summary>Throws the toy back onto the heap. The cage itself is removed by whoever opened it.</summary>
    public Item? Open(Collector collector)
    {
        isEmptied = true;
        foreach (var collider in GetAllInChildren<Collider>(inactive: true))
            collider.enabled = false;
        var (place, board) = (m_inner.transform, m_item.board!);
        var item = board.AddItem(m_generationParams, place.position, place.rotation, place.localScale);
        m_inner.SetActive(false);
        if (item != null)
        {
            item.Attach(collector.transform);
            item.Eject(EJECTING_SCALE_DURATION);
            VisualEffectManager.Play("cageBreak", item.transform.position);
        }
        Events.Raise(OnOpened, this);
        return item;
    }
}

namespace Tumblebox;

/// <summary>What lies in a level's heap besides its goals. The rows are all there is: a record is made of them whenever one is needed.</summary>
public sealed class BoardEditor : ItemListEditor<BoardItemEditor>
{
    Action m_valueChangeCallback = null!;

    protected override bool takesSpecial => true;

    public void Init(Action valueChangeCallback, Func<string?> getShape)
    {
        (m_valueChangeCallback, m_getShape) = (valueChangeCallback, getShape);
        m_addItemButton.AddListener(AddItem);
    }

    /// <summary>Tells nobody.</summary>
    public void Load(BoardProperties? board)
    {
        foreach (var row in m_items)
            row.sceneObject.Destroy();
        m_items.Clear();
        foreach (var item in board?.items ?? [])
        {
            if (CanCreate(item.id, "board"))
                AddRow(CreateRow(item));
        }
        Refresh();
    }

    public BoardProperties Save() => new([.. m_items.Select(static row => row.Save())]);

    /// <summary>One more toy, without telling anybody.</summary>
    public void Add(string id)
    {
        AddRow(CreateRow(id));
        Refresh();
    }

    protected override BoardItemEditor CreateRow(string id) => CreateRow(new BoardItemProperties(id));

    protected override void OnChanged()
    {
        Refresh();
        m_valueChangeCallback();
    }

    BoardItemEditor CreateRow(BoardItemProperties item) => BoardItemEditor.Create(m_container, item, OnChanged, OnItemRemoved, m_getShape);

    void Refresh() => ShowCount(count == 1 ? "toy" : "toys");
}

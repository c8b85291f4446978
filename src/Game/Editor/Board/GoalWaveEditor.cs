namespace Tumblebox;

/// <summary>Goals that the player is shown at the same time.</summary>
public sealed class GoalWaveEditor : ItemListEditor<GoalItemEditor>
{
    /// <summary>There is no room for more cards in the level.</summary>
    const int MAX_ITEMS = 5;
    const string TEMPLATE_PATH = "Templates/UI/LevelEditor/GoalWaveEditor";

    int m_index;
    Action m_valueChangeCallback = null!;
    [Part] Button m_upButton = null!;
    [Part] Button m_downButton = null!;
    [Part] Button m_removeButton = null!;
    [Part] Label m_waveText = null!;

    /// <summary>Its place among the waves, from 0.</summary>
    public int index
    {
        get => m_index;
        set
        {
            m_index = value;
            m_waveText.text = $"Wave {value + 1}";
        }
    }

    protected override bool takesSpecial => false;

    /// <param name="orderChangeCallback">Told -1 for up and 1 for down.</param>
    public static GoalWaveEditor Create(Transform parent, GoalWaveProperties wave, Action valueChangeCallback, Action<GoalWaveEditor, int> orderChangeCallback,
        Action<GoalWaveEditor> removeCallback, Func<string?> getShape)
    {
        var panel = ResourcesManager.Load<Template>(TEMPLATE_PATH)!.Create(parent).Get<GoalWaveEditor>()!;
        panel.name = "WaveEditor";
        (panel.m_valueChangeCallback, panel.m_getShape) = (valueChangeCallback, getShape);
        panel.m_addItemButton.AddListener(panel.AddItem);
        panel.m_upButton.AddListener(() => orderChangeCallback(panel, -1));
        panel.m_downButton.AddListener(() => orderChangeCallback(panel, 1));
        panel.m_removeButton.AddListener(() => removeCallback(panel));
        foreach (var item in wave.items)
        {
            if (CanCreate(item.id, "goal"))
                panel.AddRow(panel.CreateRow(item));
        }
        panel.Refresh();
        return panel;
    }

    public GoalWaveProperties Save() => new([.. m_items.Select(static row => row.Save())]);

    protected override GoalItemEditor CreateRow(string id) => CreateRow(new GoalItemProperties(id));

    protected override void OnChanged()
    {
        Refresh();
        m_valueChangeCallback();
    }

    GoalItemEditor CreateRow(GoalItemProperties item) => GoalItemEditor.Create(m_container, item, OnChanged, OnItemRemoved, m_getShape);

    void Refresh()
    {
        m_addItemButton.sceneObject.SetActive(m_items.Count < MAX_ITEMS);
        ShowCount("to find");
    }
}

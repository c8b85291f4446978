namespace Tumblebox;

/// <summary>How many cannons a level has, and what they fire.</summary>
public sealed class CannonsEditor : Component
{
    Action m_valueChangeCallback = null!;
    Cannon.Mode m_mode;
    string m_item = "";
    [Part] Button m_itemButton = null!;
    [Part] Button m_boardButton = null!;
    [Part] Button m_goalsButton = null!;
    [Part] Button m_boardOrGoalsButton = null!;
    [Part] SceneObject m_addIcon = null!;
    [Part] Picture m_itemImage = null!;
    [Part] Slider m_countSlider = null!;
    [Part] Label m_countText = null!;

    public int count
    {
        get => (int)m_countSlider.value;
        private set
        {
            m_countSlider.SetSilently(Math.Clamp(value, m_countSlider.min, m_countSlider.max));
            ShowCount(value);
        }
    }

    public Cannon.Mode mode
    {
        get => m_mode;
        private set
        {
            m_mode = value;
            m_itemButton.sceneObject.SetActive(value == Cannon.Mode.ITEM);
            m_boardButton.sceneObject.SetActive(value == Cannon.Mode.BOARD);
            m_goalsButton.sceneObject.SetActive(value == Cannon.Mode.GOALS);
            m_boardOrGoalsButton.sceneObject.SetActive(value == Cannon.Mode.BOARD_OR_GOALS);
        }
    }

    /// <summary>Empty while none is chosen.</summary>
    public string item
    {
        get => m_item;
        private set
        {
            m_item = value;
            m_itemImage.sceneObject.SetActive(value.Length > 0);
            m_addIcon.SetActive(value.Length == 0);
            ItemFace.Show(value, m_itemImage, null);
        }
    }

    public void Init(Action valueChangeCallback)
    {
        m_valueChangeCallback = valueChangeCallback;
        m_countSlider.OnChanged += OnCountChanged;
        foreach (var button in new[] { m_itemButton, m_boardButton, m_goalsButton, m_boardOrGoalsButton })
            button.AddListener(OnModeButtonClicked);
    }

    /// <summary>Tells nobody.</summary>
    public void Load(CannonsProperties? cannons) => (count, mode, item) = (cannons?.count ?? 0, cannons?.mode ?? Cannon.Mode.ITEM, cannons?.item ?? "");

    public CannonsProperties Save() => new(count, mode, item);

    /// <summary>Cannons without a toy would be left out of the level: until one is chosen they fire any.</summary>
    void OnChanged()
    {
        if (count > 0 && mode == Cannon.Mode.ITEM && item.Length == 0)
            item = Item.RANDOM_ID;
        m_valueChangeCallback();
    }

    void OnCountChanged(float value)
    {
        ShowCount((int)value);
        OnChanged();
    }

    void ShowCount(int value) => m_countText.text = value.ToString();

    void OnModeButtonClicked() => PopupManager.Show("levelEditorSelectCannonMode", OnSelectModePopupClosed, "mode", mode);

    void OnSelectModePopupClosed(bool canceled, Dictionary<string, object?>? param)
    {
        if (canceled)
            return;
        var chosen = View.GetParam(param, "mode", mode);
        if (chosen != mode)
        {
            mode = chosen;
            OnChanged();
        }
        if (mode == Cannon.Mode.ITEM)
            PopupManager.Show("levelEditorSelectItem", OnSelectItemPopupClosed, "special", false);
    }

    void OnSelectItemPopupClosed(bool canceled, Dictionary<string, object?>? param)
    {
        if (canceled || param == null || !param.TryGetValue("item", out var id))
            return;
        item = id as string ?? "";
        OnChanged();
    }
}

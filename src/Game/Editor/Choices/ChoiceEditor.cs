namespace Tumblebox;

/// <summary>Sets one of a few named values for the toys of a row. Which of them make sense depends on the toy.</summary>
public abstract class ChoiceEditor<T> : ValueEditor where T : struct, Enum
{
    Action m_valueChangedCallback = null!;
    T m_value;

    /// <summary>The row's.</summary>
    public string item { get; set; } = "";

    /// <summary>The popup to choose in.</summary>
    protected abstract string popup { get; }

    /// <summary>What the popup calls the value.</summary>
    protected abstract string key { get; }

    /// <summary>Shown without telling anybody.</summary>
    protected T value
    {
        get => m_value;
        set
        {
            m_value = value;
            var (text, background) = GetLook(value);
            Show(!IsNone(value), text, background);
        }
    }

    public void Init(Action callback, string item, T value)
    {
        m_valueChangedCallback = callback;
        this.item = item;
        this.value = value;
        Listen();
    }

    /// <summary>The values that are not to be chosen.</summary>
    public abstract List<T> GetFilter();

    protected abstract (string text, Color32 background) GetLook(T value);

    protected override void OnButtonClicked() => PopupManager.Show(popup, OnPopupClosed, key, value, "filter", GetFilter());

    void OnPopupClosed(bool canceled, Dictionary<string, object?>? param)
    {
        var chosen = canceled ? value : View.GetParam(param, key, value);
        if (EqualityComparer<T>.Default.Equals(chosen, value))
            return;
        value = chosen;
        m_valueChangedCallback();
    }

    static bool IsNone(T value) => EqualityComparer<T>.Default.Equals(value, default);
}

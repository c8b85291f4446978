namespace Tumblebox;

/// <summary>A small button in a row: empty it shows a sign, set a word on its colour.</summary>
public abstract class ValueEditor : Component
{
    protected static readonly Color32 NOTHING = new(0, 0, 0, 0);
    static readonly Color32 FOREGROUND_COLOR_ACTIVE = new(255, 255, 255);
    static readonly Color32 FOREGROUND_COLOR_INACTIVE = new(99, 99, 102);

    [Part("this")] Button m_button = null!;
    [Part] Graphic m_background = null!;
    [Part] Graphic m_icon = null!;
    [Part] Label m_text = null!;

    protected abstract void OnButtonClicked();

    protected void Listen() => m_button.AddListener(OnButtonClicked);

    protected void Show(bool isSet, string text, Color32 background)
    {
        m_background.color = background;
        m_icon.color = isSet ? FOREGROUND_COLOR_ACTIVE : FOREGROUND_COLOR_INACTIVE;
        m_icon.sceneObject.SetActive(!isSet);
        m_text.text = text;
    }
}

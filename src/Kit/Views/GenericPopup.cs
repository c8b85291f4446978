namespace Tumblebox;

/// <summary>A message with up to two buttons. Whoever opens it brings the texts, already in the player's language.</summary>
public sealed class GenericPopup : Popup
{
    const string CANCEL_BUTTON = "CancelButton";
    const float HOST_ON_RIBBON = 71;
    const float HOST_ON_EDGE = -1;

    [Part] Label m_title = null!;
    [Part] Label m_titleNoBody = null!;
    [Part] Label m_body = null!;
    [Part] Button m_confirmButton = null!;

    // Some questions can't be declined.
    [Part] Button? m_cancelButton;
    [Part] Button? m_closeButton;
    Label? m_confirmButtonText;
    Label? m_cancelButtonText;
    Dictionary<string, object?>? m_params;

    /// <summary>What holds the title: gone with it.</summary>
    public SceneObject? ribbon { get; set; }

    /// <summary>Who looks over the ribbon, and comes down to the window's edge without it.</summary>
    public RectTransform? host { get; set; }

    protected override void OnInit()
    {
        m_confirmButtonText = FindLabel(m_confirmButton);
        m_cancelButtonText = FindLabel(m_cancelButton);

        static Label? FindLabel(Button? button) => button == null ? null : button.GetInChildren<Label>(inactive: true);
    }

    /// <summary>Without parameters it says what it said last.</summary>
    protected override void OnShow(Dictionary<string, object?>? param)
    {
        m_params = param;
        if (param is not { Count: > 0 })
            return;
        var title = GetParam(param, "title", "");
        if (!string.IsNullOrEmpty(title))
        {
            var body = GetParam(param, "body", "");
            var isAlone = string.IsNullOrEmpty(body);
            SetText(m_title, isAlone ? null : title);
            SetText(m_body, body);
            SetText(m_titleNoBody, isAlone ? title : null);
            if (ribbon != null)
                ribbon.SetActive(!isAlone);
            if (host != null)
                host.anchoredPosition = host.anchoredPosition with { Y = isAlone ? HOST_ON_EDGE : HOST_ON_RIBBON };
        }
        SetButton(param, "confirm", m_confirmButton, m_confirmButtonText);
        SetButton(param, "cancel", m_cancelButton, m_cancelButtonText);
    }

    protected override void OnUpdate() => AnswerByKeys(m_closeButton);

    protected override void OnButtonClicked(string name)
    {
        if (name is not (CLOSE_BUTTON or CANCEL_BUTTON))
            Close(false, m_params);
        else if (m_closeButton != null || m_cancelButton != null)
            Close(true, m_params);
    }

    /// <summary>A label without a text is out of the way.</summary>
    static void SetText(Label? label, string? text)
    {
        if (label == null)
            return;
        label.sceneObject.SetActive(!string.IsNullOrEmpty(text));
        label.text = text ?? "";
    }

    static void SetButton(Dictionary<string, object?> param, string key, Button? button, Label? caption)
    {
        if (button == null || !param.ContainsKey(key))
            return;
        var text = GetParam(param, key, "");
        button.sceneObject.SetActive(!string.IsNullOrEmpty(text));
        if (caption != null && !string.IsNullOrEmpty(text))
            caption.text = text;
    }
}

namespace Tumblebox;

/// <summary>Shows a text of the tables on the label beside it, in whatever language the player chooses.</summary>
public class TextLocalization : Component
{
    string m_stringID = "";
    object?[] m_values = [];
    Label m_label = null!;

    /// <summary>Without one the label's own text is taken for it.</summary>
    public string stringID
    {
        get => m_stringID;
        set
        {
            m_stringID = value;
            Refresh();
        }
    }

    /// <summary>For texts that change by themselves.</summary>
    public bool refreshOnUpdate { get; set; }

    /// <summary>Shows a text with values filled in, now and in every language that the player changes to.</summary>
    public static void Show(Label label, string id, params object?[] values)
    {
        var text = label.Get<TextLocalization>();
        if (text == null)
        {
            // Or it would take what stands there for a text's name.
            label.text = "";
            text = label.sceneObject.Add<TextLocalization>();
        }
        (text.m_label, text.m_values) = (label, values);
        text.stringID = id;
    }

    /// <summary>A text that is in no table leaves the label as it is.</summary>
    public void Refresh()
    {
        var text = m_values.Length == 0 ? StringManager.GetString(m_stringID) : StringManager.FormatString(m_stringID, m_values);
        if (m_label != null && text != null)
            m_label.text = text;
    }

    /// <summary>For whoever edits a template: the text's id was typed into the label.</summary>
    public void CopyIDFromLabel() => m_stringID = Get<Label>()!.text;

    /// <summary>For whoever edits a template: shows the text though no game is running that has loaded any.</summary>
    public virtual void SetString()
    {
        var manager = sceneObject.Add<StringManager>();
        manager.Init();
        Get<Label>()!.text = StringManager.GetString(m_stringID) ?? "";
        manager.DestroyNow();
    }

    protected override void Wake()
    {
        m_label = Get<Label>()!;
        if (m_label != null && m_stringID.Length == 0)
            m_stringID = m_label.text;
        Refresh();
    }

    protected override void Enable()
    {
        Refresh();
        StringManager.OnLanguageChanged += OnLanguageChanged;
    }

    protected override void Disable() => StringManager.OnLanguageChanged -= OnLanguageChanged;

    protected override void Update()
    {
        if (refreshOnUpdate)
            Refresh();
    }

    void OnLanguageChanged(string newLanguageID) => Refresh();
}

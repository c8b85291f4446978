using System.Text.Json;

namespace Tumblebox;

/// <summary>A value of the configuration, as it would stand in its file.</summary>
public sealed class DebugConfigPopupElement : Component
{
    string m_key = "";
    [Part] Label m_title = null!;
    [Part] TextField m_inputField = null!;

    public string key
    {
        get => m_key;
        set
        {
            // What was typed still belongs to the value before.
            m_inputField.Leave();
            m_key = name = m_title.text = value;
            m_inputField.SetSilently(Config.rawEntries[value].ToString());
        }
    }

    protected override void Wake() => m_inputField.OnEdited += OnEdited;

    void OnEdited(string text)
    {
        try
        {
            Config.SetRawEntry(m_key, JsonNode.Parse(text));
        }
        catch (JsonException)
        {
            // The field keeps it, to be mended.
        }
    }
}

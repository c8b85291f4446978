namespace Tumblebox;

/// <summary>A window's title in the colour of its level: violet for a hard one, red for a very hard one.</summary>
public sealed class LevelRibbon : Component
{
    [Part] SceneObject m_title = null!;
    [Part] SceneObject m_titleHard = null!;
    [Part] SceneObject m_titleExtraHard = null!;

    /// <summary>The text of the tables that it shows.</summary>
    public string stringID { get; set; } = "";

    /// <param name="values">Filled into the text.</param>
    public void Show(Level.Badge badge, params object?[] values)
    {
        m_title.SetActive(badge == Level.Badge.NONE);
        m_titleHard.SetActive(badge == Level.Badge.HARD);
        m_titleExtraHard.SetActive(badge == Level.Badge.EXTREME);
        var shown = badge switch { Level.Badge.EXTREME => m_titleExtraHard, Level.Badge.HARD => m_titleHard, _ => m_title };
        TextLocalization.Show(shown.GetInChildren<Label>(inactive: true)!, stringID, values);
    }
}

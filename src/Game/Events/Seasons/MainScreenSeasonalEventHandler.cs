namespace Tumblebox;

/// <summary>Dresses home's meadow, level counter and play button for the season, or for the game's birthday.</summary>
public sealed class MainScreenSeasonalEventHandler : Component
{
    readonly List<SceneObject> m_elements = [];

    [Part] Transform m_scenery = null!;
    [Part] SceneObject m_usualScenery = null!;
    [Part] Transform m_levelPanel = null!;
    [Part("LevelPanel/LevelCounter")] SceneObject m_usualCounter = null!;
    [Part] Transform m_decorations = null!;
    string m_ground = "";
    string m_counter = "";
    string m_decoration = "";

    /// <summary>What is worn already stays on.</summary>
    public void Refresh()
    {
        // The clock is asked anew whenever the player comes back. Nobody changes clothes for that.
        if (!OnlineTimeManager.ready && m_elements.Count > 0)
            return;
        var season = SeasonalEventManager.IsEventActive() ? SeasonalEventManager.current : null;
        var isBirthday = BirthdayWeekManager.ShowUIDecorations;
        var ground = season?.scenery ?? "";
        var counter = Pick(season?.levelCounter, isBirthday ? BirthdayWeekManager.LEVEL_COUNTER : "");
        var decoration = Pick(season?.playButtonDecoration, isBirthday ? BirthdayWeekManager.PLAY_BUTTON_DECORATION : "");
        if (ground == m_ground && counter == m_counter && decoration == m_decoration)
            return;
        (m_ground, m_counter, m_decoration) = (ground, counter, decoration);
        foreach (var element in m_elements)
            element.Destroy();
        m_elements.Clear();
        m_usualScenery.SetActive(!PutOn(ground, m_scenery));
        m_usualCounter.SetActive(!PutOn(counter, m_levelPanel));
        m_decorations.sceneObject.SetActive(PutOn(decoration, m_decorations));
    }

    protected override void Enable() => OnlineTimeManager.OnSynchronized += Refresh;
    protected override void Disable() => OnlineTimeManager.OnSynchronized -= Refresh;

    bool PutOn(string path, Transform parent)
    {
        if (path.Length == 0 || ResourcesManager.Load<Template>(path) is not { } template)
            return false;
        m_elements.Add(template.Create(parent));
        return true;
    }

    static string Pick(string? seasonal, string otherwise) => string.IsNullOrEmpty(seasonal) ? otherwise : seasonal;
}

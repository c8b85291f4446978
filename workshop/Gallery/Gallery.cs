namespace Tumblebox.Workshop;

/// <summary>
/// The game's looks, sounds, effects and toys to look at and to try. It runs in the game's own engine with the game's own managers, and
/// a new player at every start.
/// </summary>
public sealed class Gallery : Component
{
    static string? m_firstPage;

    [Part] SceneObject m_pages = null!;
    [Part("PageTabs")] SceneObject m_tabs = null!;

    /// <param name="page">The one to begin with.</param>
    public static void Run(string? page)
    {
        m_firstPage = page;
        Backstage.Run<GalleryLoader>("Tumblebox gallery");
    }

    protected override void Wake()
    {
        foreach (var tab in m_tabs.GetAllInChildren<Toggle>(inactive: true))
            tab.OnChanged += isOn => Open(tab.name);
        Open(m_firstPage ?? m_pages.transform.GetChild(0).name);
    }

    void Open(string name)
    {
        foreach (var page in m_pages.transform.children)
            page.sceneObject.SetActive(page.name.Equals(name, StringComparison.OrdinalIgnoreCase));
        foreach (var tab in m_tabs.GetAllInChildren<Toggle>(inactive: true))
            tab.SetSilently(tab.name.Equals(name, StringComparison.OrdinalIgnoreCase));
    }
}

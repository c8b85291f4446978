namespace Tumblebox;

/// <summary>
/// One of several buttons side by side, of which one is chosen. A tap alone doesn't choose it: whoever hears of the tap knows whether there is
/// anything to open.
/// </summary>
public sealed class TabButton : Button
{
    bool m_isChosen;

    /// <summary>Seen while it is chosen.</summary>
    public SceneObject? on { get; set; }

    /// <summary>Seen while another one is.</summary>
    public SceneObject? off { get; set; }

    /// <summary>What changes its colour with them, if anything does.</summary>
    public Label? caption { get; set; }
    public Color colorOn { get; set; } = Color.white;
    public Color colorOff { get; set; } = Color.white;

    public bool isChosen
    {
        get => m_isChosen;
        set
        {
            m_isChosen = value;
            Dress();
        }
    }

    /// <summary>This one, and none of its neighbours.</summary>
    public void Choose()
    {
        foreach (var neighbour in transform.parent!.children)
        {
            var tab = neighbour.sceneObject.Get<TabButton>();
            if (tab != null)
                tab.isChosen = tab == this;
        }
    }

    protected override void Wake() => Dress();

    void Dress()
    {
        if (on != null)
            on.SetActive(m_isChosen);
        if (off != null)
            off.SetActive(!m_isChosen);
        if (caption != null)
            caption.color = m_isChosen ? colorOn : colorOff;
    }
}

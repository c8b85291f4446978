namespace Tumblebox;

/// <summary>
/// Lets a window or a button wear a sale's theme: put it on the template, and name its parts as below. What a template doesn't have isn't dressed;
/// price, contents and ways out keep their place and colour in every theme.
/// </summary>
public sealed class SaleDress : Component
{
    [Part] Plate? m_back;
    [Part] Light? m_light;
    [Part] Picture? m_star;
    [Part("Flake")] Picture[] m_flakes = null!;
    [Part] Picture? m_toys;
    [Part] Picture? m_tunnel;
    [Part] Plate? m_frame;
    [Part] Plate? m_ground;
    [Part("Guest")] Picture[] m_guests = null!;
    [Part] Plate? m_band;
    [Part] Plate? m_tailLeft;
    [Part] Plate? m_tailRight;
    [Part] Label? m_title;
    [Part] Plate? m_disc;
    [Part("Stripe")] Plate[] m_stripes = null!;
    [Part] Picture? m_toy;
    string m_theme = "";
    bool m_hasParts;

    /// <summary>Empty leaves everything as the template has it, or as it was.</summary>
    public string theme
    {
        get => m_theme;
        set
        {
            m_theme = value;
            if (m_hasParts && SaleTheme.Find(value) is { } found)
                PutOn(found);
        }
    }

    /// <summary>The window has a name of its own, whatever it wears.</summary>
    public bool keepsTitle { get; set; }

    /// <summary>Others than the theme's stand on its edge.</summary>
    public bool keepsToys { get; set; }

    protected override void Wake()
    {
        m_hasParts = true;
        theme = m_theme;
    }

    void PutOn(SaleTheme theme)
    {
        Paint(m_back, theme.sky);
        Paint(m_frame, theme.frame);
        Paint(m_ground, theme.ground);
        Paint(m_disc, theme.frame);
        Paint(m_band, theme.ribbon);
        foreach (var stripe in m_stripes)
            Paint(stripe, theme.ribbon);
        // The ends of the ribbon lie in its shade.
        var tail = new SaleTheme.Tones(Color.Lerp(theme.ribbon.bottom, theme.ribbon.lip, 0.2f), Color.Lerp(theme.ribbon.bottom, theme.ribbon.lip, 0.8f), Color.Lerp(theme.ribbon.lip, Color.black, 0.35f));
        Paint(m_tailLeft, tail);
        Paint(m_tailRight, tail);
        if (m_light != null)
            m_light.color = theme.light;
        Show(m_star, theme.star);
        if (!keepsToys)
            Show(m_toys, theme.picture);
        Show(m_tunnel, theme.tunnel);
        Show(m_toy, theme.toy);
        foreach (var flake in m_flakes)
            Show(flake, theme.flake);
        for (var i = 0; i < m_guests.Length; i++)
            Show(m_guests[i], theme.guests[i % theme.guests.Count]);
        if (m_title == null)
            return;
        m_title.outline = m_title.shadow = theme.ribbon.lip;
        if (!keepsTitle)
            TextLocalization.Show(m_title, theme.titleID);
    }

    static void Paint(Plate? plate, SaleTheme.Tones tones)
    {
        if (plate == null)
            return;
        (plate.top, plate.bottom) = (tones.top, tones.bottom);
        if (tones.lip.a > 0)
            plate.lip = tones.lip;
    }

    static void Show(Picture? picture, string sprite)
    {
        if (picture == null)
            return;
        picture.sceneObject.SetActive(sprite.Length > 0);
        if (sprite.Length > 0)
            picture.sprite = ResourcesManager.Load<Sprite>(sprite);
    }
}

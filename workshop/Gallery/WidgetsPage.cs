using System.Globalization;

namespace Tumblebox.Workshop;

/// <summary>Lets the widgets drive each other, so that one sees what they do.</summary>
public sealed class WidgetsPage : Component
{
    static readonly Color[] GEM_COLORS = [new Color32(255, 255, 255), new Color32(255, 155, 201), new Color32(154, 208, 255), new Color32(180, 247, 127)];

    Slider m_slider = null!;
    Plate m_bar = null!;
    Picture m_star = null!;
    SlicedProgressBar m_slicedBar = null!;
    UIMeshRenderer m_gem = null!;
    IFillAmount[] m_fills = [];
    ProgressRing m_ring = null!;
    Label m_timerText = null!;
    RepeatingButton m_counting = null!;
    Label m_count = null!;
    LongPressDetector m_longPress = null!;
    Label m_holdText = null!;
    Button m_again = null!;
    RectTransform m_band = null!;
    Label m_reach = null!;
    Button m_lesson = null!;
    GenericTutorialOverlay m_overlay = null!;
    Button m_top = null!;
    ScrollView m_scroll = null!;
    TextField m_field = null!;
    Label m_shortText = null!;
    int m_counted;

    protected override void Wake()
    {
        Utils.BindComponent(ref m_slider, "Slider", transform);
        Utils.BindComponent(ref m_bar, "Bar/Fill", transform);
        Utils.BindComponent(ref m_star, "FilledStar", transform);
        Utils.BindComponent(ref m_slicedBar, "SlicedBar", transform);
        Utils.BindComponent(ref m_gem, "Gem", transform);
        m_fills = [new SlicedFilledImageFillAmount(m_bar), new ImageFillAmount(m_star)];
        CutGem();
        Utils.BindComponent(ref m_ring, "Ring", transform);
        m_slider.OnChanged += ShowShare;
        ShowShare(m_slider.value);

        Utils.BindComponent(ref m_timerText, "TimeLeft/TimerText", transform);
        var end = Clock.utcNow.AddHours(1.001);
        TimeLeft.Show(m_timerText, () => end - Clock.utcNow);
        foreach (var tab in GetAllInChildren<TabButton>(inactive: true))
            tab.AddListener(tab.Choose);

        Utils.BindComponent(ref m_counting, "Counting", transform);
        Utils.BindComponent(ref m_count, "Count", transform);
        m_counting.OnRepeated += count => m_count.text = (m_counted += count).ToString(CultureInfo.InvariantCulture);

        Utils.BindComponent(ref m_longPress, "Hold", transform);
        Utils.BindComponent(ref m_holdText, "Hold/Caption", transform);
        m_longPress.OnLongPress += () => m_holdText.text = "Thank you!";

        Utils.BindComponent(ref m_again, "Again", transform);
        m_again.AddListener(PlayAgain);
        Utils.BindComponent(ref m_band, "Band", transform);
        Utils.BindComponent(ref m_reach, "Reach", transform);

        Utils.BindComponent(ref m_lesson, "Lesson", transform);
        Utils.BindComponent(ref m_overlay, "Overlay", transform);
        m_overlay.Init();
        m_lesson.AddListener(() => m_overlay.Animate(null));
        Utils.BindComponent(ref m_top, "Top", transform);
        Utils.BindComponent(ref m_scroll, "Scroll", transform);
        m_top.AddListener(() => ScrollViewHelper.ScrollToChildVertical(m_scroll, (RectTransform)m_scroll.content!.GetChild(0), ScrollViewHelper.ChildAlignment.TOP, -60));

        Utils.BindComponent(ref m_field, "Name", transform);
        Utils.BindComponent(ref m_shortText, "ShortName", transform);
        m_field.OnChanged += text => m_shortText.text = text;
    }

    protected override void LateUpdate() => m_reach.text = FormattableString.Invariant($"{m_band.GetMinX():0} – {m_band.GetMaxX():0}");

    /// <summary>Six bright corners around a white one.</summary>
    void CutGem()
    {
        const int CORNERS = 6;
        var radius = m_gem.rectTransform.size.X / 2;
        var places = new List<Vector3> { Vector3.Zero };
        var triangles = new List<int>();
        for (var i = 0; i < CORNERS; i++)
        {
            var (sin, cos) = SinCos(i * Tau / CORNERS);
            places.Add(new Vector3(sin, cos, 0) * radius);
            triangles.AddRange([0, 1 + i, 1 + (i + 1) % CORNERS]);
        }
        m_gem.SetMesh(places, triangles, null, [.. places.Select(static (_, i) => GEM_COLORS[i == 0 ? 0 : 1 + i % 3])], optimize: true);
    }

    void ShowShare(float share)
    {
        foreach (var fill in m_fills)
            fill.fillAmount = share;
        m_slicedBar.fillAmount = m_gem.alpha = m_ring.fillAmount = share;
    }

    void PlayAgain()
    {
        foreach (var tweener in GetAllInChildren<Tweener>())
            tweener.Play();
        m_ring.fillAmount = 0;
        m_ring.Run(m_slider.value, 1);
        foreach (var zoom in GetAllInChildren<FadeZoomAnimation>())
            zoom.Animate();
        foreach (var punch in GetAllInChildren<PunchAnimation>())
            punch.Animate();
        foreach (var button in GetAllInChildren<ButtonPressAnimation>())
            button.Simulate();
    }
}

namespace Tumblebox.Workshop;

/// <summary>Lets the widgets drive each other, so that one sees what they do.</summary>
public sealed class WidgetsPage : Component
{
    static readonly Color[] GEM_COLORS = [new Color32(255, 255, 255), new Color32(255, 155, 201), new Color32(154, 208, 255), new Color32(180, 247, 127)];

    [Part] Slider m_slider = null!;
    [Part("Bar/Fill")] Plate m_bar = null!;
    [Part("FilledStar")] Picture m_star = null!;
    [Part] SlicedProgressBar m_slicedBar = null!;
    [Part] UIMeshRenderer m_gem = null!;
    IFillAmount[] m_fills = [];
    [Part] ProgressRing m_ring = null!;
    [Part("TimeLeft/TimerText")] Label m_timerText = null!;
    [Part("Waiting/Look")] HomeButtonLook m_waiting = null!;
    [Part("Locked/Look")] HomeButtonLook m_locked = null!;
    [Part] RepeatingButton m_counting = null!;
    [Part] Label m_count = null!;
    [Part("Hold")] LongPressDetector m_longPress = null!;
    [Part("Hold/Caption")] Label m_holdText = null!;
    [Part] Button m_again = null!;
    [Part] RectTransform m_band = null!;
    [Part] Label m_reach = null!;
    [Part] Button m_lesson = null!;
    [Part] GenericTutorialOverlay m_overlay = null!;
    [Part] Button m_top = null!;
    [Part] ScrollView m_scroll = null!;
    [Part("Name")] TextField m_field = null!;
    [Part("ShortName")] Label m_shortText = null!;
    int m_counted;

    protected override void Wake()
    {
        m_fills = [new SlicedFilledImageFillAmount(m_bar), new ImageFillAmount(m_star)];
        CutGem();
        m_slider.OnChanged += ShowShare;
        ShowShare(m_slider.value);

        var end = Clock.utcNow.AddHours(1.001);
        TimeLeft.Show(m_timerText, () => end - Clock.utcNow);
        foreach (var tab in GetAllInChildren<TabButton>(inactive: true))
            tab.AddListener(tab.Choose);

        TimeLeft.Show(m_waiting.timerText, () => end - Clock.utcNow);
        m_locked.Lock(25);
        foreach (var look in GetAllInChildren<HomeButtonLook>(inactive: true))
            look.GetInParents<Button>()!.AddListener(() => StartRoutine(look.Collect(3, () => m_slider.value)));

        m_counting.OnRepeated += count => m_count.text = (m_counted += count).ToString();

        m_longPress.OnLongPress += () => m_holdText.text = "Thank you!";

        m_again.AddListener(PlayAgain);

        m_overlay.Init();
        m_lesson.AddListener(() => m_overlay.Animate(null));
        m_top.AddListener(() => ScrollViewHelper.ScrollToChildVertical(m_scroll, (RectTransform)m_scroll.content!.GetChild(0), ScrollViewHelper.ChildAlignment.TOP, -60));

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

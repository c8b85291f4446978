using System.Globalization;

namespace Tumblebox.Workshop;

/// <summary>Lets the widgets drive each other, so that one sees what they do.</summary>
public sealed class WidgetsPage : Component
{
    Slider m_slider = null!;
    IFillable m_bar = null!;
    SlicedProgressBar m_slicedBar = null!;
    RepeatingButton m_counting = null!;
    Label m_count = null!;
    LongPressDetector m_longPress = null!;
    Label m_holdText = null!;
    Button m_again = null!;
    Button m_lesson = null!;
    GenericTutorialOverlay m_overlay = null!;
    TextField m_field = null!;
    Label m_shortText = null!;
    int m_counted;

    protected override void Wake()
    {
        Utils.BindComponent(ref m_slider, "Slider", transform);
        Utils.BindComponent(ref m_bar, "Bar/Fill", transform);
        Utils.BindComponent(ref m_slicedBar, "SlicedBar", transform);
        m_slider.OnChanged += ShowShare;
        ShowShare(m_slider.value);

        Utils.BindComponent(ref m_counting, "Counting", transform);
        Utils.BindComponent(ref m_count, "Count", transform);
        m_counting.OnRepeated += count => m_count.text = (m_counted += count).ToString(CultureInfo.InvariantCulture);

        Utils.BindComponent(ref m_longPress, "Hold", transform);
        Utils.BindComponent(ref m_holdText, "Hold/Caption", transform);
        m_longPress.OnLongPress += () => m_holdText.text = "Thank you!";

        Utils.BindComponent(ref m_again, "Again", transform);
        m_again.AddListener(PlayAgain);

        Utils.BindComponent(ref m_lesson, "Lesson", transform);
        Utils.BindComponent(ref m_overlay, "Overlay", transform);
        m_overlay.Init();
        m_lesson.AddListener(() => m_overlay.Animate(null));

        Utils.BindComponent(ref m_field, "Name", transform);
        Utils.BindComponent(ref m_shortText, "ShortName", transform);
        m_field.OnChanged += text => m_shortText.text = text;
    }

    void ShowShare(float share) => m_bar.fillAmount = m_slicedBar.fillAmount = share;

    void PlayAgain()
    {
        foreach (var tweener in GetAllInChildren<Tweener>())
            tweener.Play();
        foreach (var zoom in GetAllInChildren<FadeZoomAnimation>())
            zoom.Animate();
        foreach (var punch in GetAllInChildren<PunchAnimation>())
            punch.Animate();
    }
}

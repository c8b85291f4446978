namespace Tumblebox;

/// <summary>How many frames a second there are, the longest of them, and what memory the game takes.</summary>
public sealed class FPSMeter : Component
{
    const double INTERVAL = 0.5;

    [Part] Label m_text = null!;
    int m_frames;
    double m_time;
    double m_longest;

    protected override void Update()
    {
        m_frames++;
        m_time += Time.unscaledDelta;
        m_longest = Math.Max(m_longest, Time.unscaledDelta);
        if (m_time < INTERVAL)
            return;
        m_text.text = $"{m_frames / m_time:0} fps   {m_longest * 1000:0} ms   {Environment.WorkingSet >> 20} MB";
        (m_frames, m_time, m_longest) = (0, 0, 0);
    }
}

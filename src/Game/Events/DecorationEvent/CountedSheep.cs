namespace Tumblebox;

/// <summary>Writes on the label beside it how many sheep somebody has counted who can't sleep since the event began.</summary>
public sealed class CountedSheep : Component
{
    const double SECONDS_A_SHEEP = 1.5;

    [Part("this")] Label m_label = null!;
    int m_count = -1;

    protected override void Update()
    {
        var count = (int)((OnlineTimeManager.utcNow - Profile.decorationEvent.startTime).TotalSeconds / SECONDS_A_SHEEP);
        if (count == m_count || !OnlineTimeManager.ready)
            return;
        m_count = count;
        m_label.text = $"{count}";
    }
}

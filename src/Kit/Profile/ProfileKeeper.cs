namespace Tumblebox;

/// <summary>Writes what a locked or full disk didn't take as soon as it does: nobody may save again before the game is left.</summary>
public sealed class ProfileKeeper : Component
{
    const float INTERVAL = 2;

    float m_timer;

    protected override void Update()
    {
        m_timer += Time.unscaledDelta;
        if (m_timer < INTERVAL)
            return;
        m_timer = 0;
        Profile.CatchUp();
    }

    protected override void Paused(bool isPaused)
    {
        if (isPaused)
            Profile.CatchUp();
    }
}

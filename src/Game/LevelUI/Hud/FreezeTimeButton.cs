namespace Tumblebox;

/// <summary>Wanted as soon as the level is about to run out of time.</summary>
public sealed class FreezeTimeButton() : BoosterButton(Boost.Type.FREEZE_TIME)
{
    /// <summary>Later it would come too late.</summary>
    const float LEAST_TIME = 1;

    [Part("FreezeTimeButton")] Button m_button = null!;
    [Part("FreeFreezeTimeButton")] Button m_freeButton = null!;
    FreezeTime? m_freezeTime;

    protected override Button button => m_button;
    protected override Button freeButton => m_freeButton;
    protected override bool isBestHelp => isShortOfTime && level!.timeRemaining > LEAST_TIME && m_freezeTime != null && !m_freezeTime.isActive;
    protected override bool waitsForIdleness => false;

    public override void Init(Level level)
    {
        base.Init(level);
        m_freezeTime = Scene.Find<FreezeTime>(inactive: true);
    }
}

namespace Tumblebox;

/// <summary>While the crown tournament runs there is a fourth crown, and each counts for it.</summary>
public sealed class CrownRushProgressWinStreakElement : CrownRushProgressElement
{
    [Part] Label m_crownTimerText = null!;

    /// <summary>Says what the crowns are for.</summary>
    public Tweener tooltip { get; set; } = null!;

    protected override bool isWanted => WinStreakManager.IsWinStreakKnownAsActive();

    protected override void Wake()
    {
        base.Wake();
        TimeLeft.Show(m_crownTimerText, static () => WinStreakManager.timeRemaining);
    }

    protected override void Enable()
    {
        base.Enable();
        tooltip.Stop();
        tooltip.Animate(0);
    }

    /// <summary>Once in every tournament it says what it is.</summary>
    protected override void Update()
    {
        if (Profile.winStreak.showedPreGamePopupTutorial)
            return;
        tooltip.Animate(1);
        Profile.winStreak.showedPreGamePopupTutorial = true;
        Profile.Save();
    }
}

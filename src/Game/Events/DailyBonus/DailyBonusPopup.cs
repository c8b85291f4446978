namespace Tumblebox;

/// <summary>The week's gifts side by side. It stays open after today's was taken: one wants to look at it.</summary>
public sealed class DailyBonusPopup : Popup
{
    [Part] RectTransform m_frame = null!;
    [Part("Day")] DailyBonusPopupElement[] m_days = null!;

    protected override Transform animatingElement => m_frame;

    protected override void OnInit()
    {
        DailyBonusManager.Refresh();
        var first = Profile.dailyBonus.daysCollected / DailyBonusManager.TOTAL_DAYS * DailyBonusManager.TOTAL_DAYS;
        for (var i = 0; i < m_days.Length; i++)
            m_days[i].Init(first + i);
    }

    protected override void OnUpdate()
    {
        // Another day has begun before the player's eyes: the window need not open again for it.
        if (Array.Exists(m_days, static day => day.TryToBegin()))
            DailyBonusManager.HandlePopup();
        if (!Input.IsReleased(Key.ESCAPE))
            return;
        Input.Consume(Key.ESCAPE);
        Close(false);
    }

    protected override void OnButtonClicked(string name)
    {
        if (name is "ForceCloseButton" or CLOSE_BUTTON)
            Close(false);
    }
}

namespace Tumblebox;

/// <summary>The boosts that a popup offers before a level.</summary>
sealed class PreGameBoosts
{
    readonly List<PreGameBoosterElement> m_elements;

    public PreGameBoosts(Popup popup, Action<PreGameBoost.Type>? unlimitedCallback = null)
    {
        m_elements = popup.GetAllInChildren<PreGameBoosterElement>(inactive: true);
        foreach (var element in m_elements)
        {
            element.emptyCallback = type => PopupManager.Show("preGameBoostersBuy", (_, _) => Refresh(), "type", type);
            element.unlimitedCallback = unlimitedCallback;
        }
    }

    /// <summary>The popup was opened anew.</summary>
    public void OnShow()
    {
        if (!Config.GetValue("game.preGameBoosts.rememberSelection", true))
            Profile.player.chargedFan.selected = Profile.player.extraTime.selected = Profile.player.superLightning.selected = false;
        Refresh();
    }

    public void Refresh() => m_elements.ForEach(static element => element.Refresh());
}

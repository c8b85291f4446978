namespace Tumblebox;

/// <summary>The boosts that a popup offers before a level.</summary>
sealed class PreGameBoosts
{
    readonly List<PreGameBoosterElement> m_elements;

    public bool isAnyUnlocked => m_elements.Exists(static element => !element.isLocked);

    /// <param name="unlimitedToast">Says that a boost comes along by itself.</param>
    public PreGameBoosts(Popup popup, Toast? unlimitedToast = null)
    {
        m_elements = popup.GetAllInChildren<PreGameBoosterElement>(inactive: true);
        foreach (var element in m_elements)
        {
            element.emptyCallback = type => PopupManager.Show("preGameBoostersBuy", (_, _) => Refresh(), "type", type);
            element.unlimitedCallback = unlimitedToast == null ? null : type => ShowUnlimited(type, unlimitedToast);
        }
    }

    /// <summary>The popup was opened anew.</summary>
    public void OnShow()
    {
        if (!Config.GetValue("game.preGameBoosts.rememberSelection", true))
        {
            foreach (var type in Enum.GetValues<PreGameBoost.Type>())
                Profile.player[type].selected = false;
        }
        Refresh();
    }

    static void ShowUnlimited(PreGameBoost.Type type, Toast toast)
    {
        TextLocalization.Show(toast.GetInChildren<Label>(inactive: true)!, type switch
        {
            PreGameBoost.Type.CHARGED_FAN => "preGamePopupHaveUnlimitedChargedFan",
            PreGameBoost.Type.EXTRA_TIME => "preGamePopupHaveUnlimitedExtraTime",
            PreGameBoost.Type.SUPER_LIGHTNING => "preGamePopupHaveUnlimitedSuperLightning",
        });
        toast.Animate(0);
        toast.Play();
    }

    public void Refresh() => m_elements.ForEach(static element => element.Refresh());
}

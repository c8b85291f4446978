namespace Tumblebox;

/// <summary>The level is lost: another try costs a life, and may take other boosts along.</summary>
public sealed class LevelFailedPopup : Popup
{
    [Part] LevelRibbon m_ribbon = null!;
    [Part] SceneObject m_loseLives = null!;
    [Part] SceneObject m_unlimentedLives = null!;
    PreGameBoosts m_boosts = null!;

    protected override void OnInit() => m_boosts = new(this);

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        ShowPrice();
        if (param == null)
        {
            m_boosts.Refresh();
            return;
        }
        m_ribbon.Show(GetParam(param, "levelBadge", Level.Badge.NONE));
        m_boosts.OnShow();
    }

    protected override void OnUpdate()
    {
        ShowPrice();
        CloseOnEscape();
    }

    protected override void OnButtonClicked(string name)
    {
        if (name == CLOSE_BUTTON)
            Close(true);
        else if (name != "TryAgainButton")
            return;
        else if (LivesManager.TryToTakeOneLife())
            Close(false);
        else
            PopupManager.Show("getMoreLives", null, "from_level", true);
    }

    /// <summary>Of the next try: free lives may have run out during the last one.</summary>
    void ShowPrice()
    {
        m_loseLives.SetActive(!LivesManager.areUnlimited);
        m_unlimentedLives.SetActive(LivesManager.areUnlimited);
    }
}

namespace Tumblebox;

/// <summary>Asks the player to the game's page.</summary>
public sealed class FacebookLikeUsPopup : Popup
{
    [Part] Label m_infoText = null!;
    [Part] Label m_coinsAmountText = null!;

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        if (RewardManager.GetRewards("facebookLikeUs") is not [var reward, ..])
            return;
        TextLocalization.Show(m_infoText, "facebookLikeUsBody", reward.amount);
        m_coinsAmountText.text = $"+{reward.amount}";
    }

    protected override void OnUpdate() => CloseOnEscape();

    protected override void OnButtonClicked(string name)
    {
        if (name == CLOSE_BUTTON)
        {
            Close(true);
        }
        else if (name == "LikeButton")
        {
            AnalyticsManager.ReportEvent("uiInteraction", "UIType", "button", "UIName", name, "UILocation", this.name);
            FacebookLikeUsManager.LikeUsFunctionality();
            Close(false);
        }
    }
}

namespace Tumblebox;

/// <summary>Another game is up: what it is about, and what it pays. One may skip it.</summary>
public sealed class MiniGameStartPopup : Popup
{
    [Part] SceneObject m_frame = null!;
    [Part("RewardText")] Label m_subTitle = null!;

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        m_frame.SetActive(true);
        MiniGamePrize.Show(m_subTitle, "miniGamePreGameSubTitle", MiniGamesManager.GetCurrentMiniGameReward());
    }

    protected override void OnUpdate()
    {
        if (m_frame.activeSelf)
            CloseOnEscape();
    }

    protected override void OnButtonClicked(string name)
    {
        switch (name)
        {
            case "StartButton" when MiniGamesManager.IsActiveOnLevel():
                LevelAds.ShowInterstitial("shelvesLevelStart", "ads.interstitials.showBeforeLevel", m_frame, () => Answer(false));
                break;
            case "SkipButton":
                MiniGamesManager.SkipCurrentLevel("OutGame");
                Close(true);
                break;
            // A profile from the cloud may have brought the player to another level meanwhile.
            case "StartButton" or CLOSE_BUTTON:
                Close(true);
                break;
        }
    }
}

namespace Tumblebox;

/// <summary>The other game is lost or was given up. Another try costs nothing, and neither does going on without it.</summary>
public sealed class MiniGameLevelFailedPopup : Popup
{
    [Part] SceneObject m_frame = null!;
    [Part("RewardText")] Label m_subTitle = null!;

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        if (GetParam(param, "miniGameReward", "") is { Length: > 0 } reward)
            MiniGamePrize.Show(m_subTitle, "miniGameLevelFailedSubTitle", RewardManager.GetRewards(reward));
    }

    protected override void OnUpdate()
    {
        if (m_frame.activeSelf)
            CloseOnEscape();
    }

    protected override void OnButtonClicked(string name)
    {
        if (isSudden)
            return;
        switch (name)
        {
            case "ReplayButton":
                Close(false);
                break;
            case "SkipButton":
                MiniGamesManager.SkipCurrentLevel("InGame");
                Close(true);
                break;
            case CLOSE_BUTTON:
                Close(true);
                break;
        }
    }
}

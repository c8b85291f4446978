namespace Tumblebox;

/// <summary>Where the player is between levels.</summary>
[NotRunning]
public sealed class MainScreen : Screen
{
    Label m_levelText = null!;
    Label m_coinsText = null!;
    Label m_livesText = null!;
    Label m_livesCounterText = null!;

    protected override void OnInit()
    {
        Utils.BindComponent(ref m_levelText, "LevelText", transform);
        Utils.BindComponent(ref m_coinsText, "CoinCounter/Amount", transform);
        Utils.BindComponent(ref m_livesText, "LivesText", transform);
        Utils.BindComponent(ref m_livesCounterText, "LivesCounter/Amount", transform);
    }

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        TextLocalization.Show(m_levelText, "preGamePopupLevelFormat", Profile.progress.level + 1);
        m_coinsText.text = $"{Profile.player.coins}";
        m_livesText.text = $"{Profile.lives.count}";
        TextLocalization.Show(m_livesCounterText, "livesCounterFullText");
        Fader.FadeIn(0.25f);
    }

    protected override void OnButtonClicked(string name)
    {
        if (name == "ButtonPlay")
            ScreenManager.SetScreen("game");
    }
}

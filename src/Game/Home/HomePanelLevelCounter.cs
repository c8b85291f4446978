namespace Tumblebox;

/// <summary>Says on the play button which level is next, or that it is another game.</summary>
public sealed class HomePanelLevelCounter : Component
{
    int m_level = -1;

    [Part("LevelText")] Label m_text = null!;
    [Part("LevelCaption")] SceneObject m_caption = null!;
    [Part("MiniGameShelvesIcon")] SceneObject? m_miniGameContainer;

    protected override void Enable()
    {
        MiniGamesManager.onChanged += OnMiniGameChanged;
        OnMiniGameChanged(MiniGamesManager.currentGame);
        Update();
    }

    protected override void Disable() => MiniGamesManager.onChanged -= OnMiniGameChanged;

    protected override void Update()
    {
        if (m_level == Profile.progress.level)
            return;
        m_level = Profile.progress.level;
        m_text.text = $"{m_level + 1}";
    }

    void OnMiniGameChanged(MiniGameProperties? game)
    {
        var isMiniGame = MiniGamesManager.IsActiveOnLevel();
        m_text.sceneObject.SetActive(!isMiniGame);
        m_caption.SetActive(!isMiniGame);
        if (m_miniGameContainer != null)
            m_miniGameContainer.SetActive(isMiniGame);
    }
}

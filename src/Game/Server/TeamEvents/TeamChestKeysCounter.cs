namespace Tumblebox;

/// <summary>How many keys for the team's chest the running level has brought. It comes into sight with the first one, which the level gives away.</summary>
public sealed class TeamChestKeysCounter : LevelCounter
{
    [Part] Animator m_tab = null!;
    [Part] Particles m_teamChestKeysSpark = null!;
    [Part("this")] CanvasGroup m_canvasGroup = null!;

    protected override int count => TeamChestManager.teamChestKeyCollectCount;

    public override void OnLevelStarted()
    {
        sceneObject.SetActive(TeamChestManager.IsTeamChestActive() && !HolidayChallengeManager.isInChallengeLevel);
        m_canvasGroup.alpha = 0;
        Refresh();
    }

    public override void Refresh()
    {
        var keys = $"{count}";
        if (keys == m_text.text)
            return;
        m_text.text = keys;
        m_tab.Play("Collect");
    }

    /// <summary>The first key has arrived.</summary>
    public void OnKeysBarSpark()
    {
        m_canvasGroup.alpha = 1;
        m_tab.Play("Come");
        m_teamChestKeysSpark.Stop(clear: true);
        m_teamChestKeysSpark.Play();
        SoundEffectManager.Play("chestKeyGrab");
    }
}

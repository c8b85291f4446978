using System.Globalization;

namespace Tumblebox;

/// <summary>How many keys for the team's chest the running level has brought. It comes into sight with the first one, which the level gives away.</summary>
public sealed class TeamChestKeysCounter : Component
{
    [Part("Count")] Label m_counterText = null!;
    [Part] Animator m_tab = null!;
    [Part] Particles m_teamChestKeysSpark = null!;
    [Part("this")] CanvasGroup m_canvasGroup = null!;

    public void Init() => Refresh();

    public void Refresh()
    {
        var count = TeamChestManager.teamChestKeyCollectCount.ToString(CultureInfo.InvariantCulture);
        if (count == m_counterText.text)
            return;
        m_counterText.text = count;
        m_tab.Play("Collect");
    }

    public void OnLevelStarted()
    {
        sceneObject.SetActive(TeamChestManager.IsTeamChestActive() && !HolidayChallengeManager.isInChallengeLevel);
        m_canvasGroup.alpha = 0;
        Refresh();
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

namespace Tumblebox;

/// <summary>Before a level: which chest the team is filling, and for how long keys count.</summary>
public sealed class TeamChestPreGameElement : Component
{
    [Part("ChestIcon")] SceneObject[] m_chestIcons = null!;
    [Part("TimerText")] Label m_teamChestTimerText = null!;

    /// <summary>To be called each time the popup shows.</summary>
    public void Refresh()
    {
        sceneObject.SetActive(TeamChestManager.IsTeamChestActive());
        for (var i = 0; i < m_chestIcons.Length; i++)
            m_chestIcons[i].SetActive(i == Math.Min(TeamChestManager.GetTeamChestLevel(), m_chestIcons.Length - 1));
        TimeLeft.Show(m_teamChestTimerText, static () => TeamChestManager.timeRemaining).goesAtEnd = sceneObject;
    }
}

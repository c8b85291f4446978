namespace Tumblebox;

/// <summary>A place of the running race, before a level: whose boat is there. It leads to the race.</summary>
public sealed class NoLossRaceRankElement : Component
{
    [Part] Picture m_boat = null!;
    [Part] Label m_scoreText = null!;
    [Part] Label m_nameText = null!;
    [Part] TeamBadgeElement m_teamBadge = null!;
    [Part] SceneObject m_noTeamBadge = null!;
    [Part] SceneObject m_playerRankBackground = null!;
    [Part] SceneObject m_opponentRankBackground = null!;

    /// <param name="lane">Everybody has the same boat as in the race.</param>
    public void Show(NoLossRacePlayer player, int lane)
    {
        m_boat.sprite = ResourcesManager.Load<Sprite>($"Textures/Events/boat{lane + 1}");
        m_scoreText.text = player.score.ToString();
        m_nameText.text = player.name;
        m_teamBadge.sceneObject.SetActive(player.inTeam);
        m_noTeamBadge.SetActive(!player.inTeam);
        if (player.inTeam)
            m_teamBadge.ChangeBadge(player.badge);
        m_playerRankBackground.SetActive(player.isUser);
        m_opponentRankBackground.SetActive(!player.isUser);
    }

    protected override void Wake() => Get<Button>()!.AddListener(static () => NoLossRaceManager.ShowRace(fromPreGame: true));
}

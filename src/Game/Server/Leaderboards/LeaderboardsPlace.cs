namespace Tumblebox;

/// <summary>One of the three best on a column of their own. As long as the season runs, a tap shows the team.</summary>
public sealed class LeaderboardsPlace : Component
{
    const string PORTRAITS = "Portraits/Items/";

    /// <summary>Between a team's badge and its name.</summary>
    const float SPACE = 5;

    int m_teamId;

    [Part("this")] Button m_button = null!;

    // Small ones do without.
    [Part] Picture? m_toy;
    [Part] TeamBadgeElement? m_largeBadge;
    [Part] Label m_playerNameText = null!;
    [Part] Label m_scoreText = null!;
    [Part] Label m_teamNameText = null!;
    [Part] TeamBadgeElement m_teamBadgeElement = null!;

    public void Show(GameLeaderboardsEntryResponse player, bool isCurrentSeason)
    {
        var name = LeaderboardsManager.GetTheRelevantName(player.nick, player.user_light_id);
        Show(name, player.score, player.team_id, isCurrentSeason, isTeam: false);
        if (m_toy != null)
            m_toy.sprite = ResourcesManager.Load<Sprite>(PORTRAITS + PlayerFace.GetToy(name));
        m_teamBadgeElement.sceneObject.SetActive(player.team_id != 0);
        m_teamNameText.text = player.team_id != 0 ? player.team_name : "";
        m_teamBadgeElement.ChangeBadge(player.team_badge);
        TeamsManager.CenterBadgeAndTeamName(m_teamBadgeElement.rectTransform, m_teamNameText, SPACE);
    }

    public void Show(GameLeaderboardsTeamsEntryResponse team, bool isCurrentSeason)
    {
        Show(team.team_name, team.team_score, team.team_id, isCurrentSeason, isTeam: true);
        if (m_largeBadge != null)
            m_largeBadge.ChangeBadge(team.team_badge);
        m_teamBadgeElement.sceneObject.SetActive(false);
        m_teamNameText.text = "";
    }

    protected override void Wake() => m_button.AddListener(() => TeamsInfoPopup.Open(m_teamId));

    void Show(string name, int score, int teamId, bool isCurrentSeason, bool isTeam)
    {
        m_teamId = teamId;
        m_button.interactable = isCurrentSeason && teamId != 0;
        m_playerNameText.text = name;
        m_scoreText.text = $"{score}";
        if (m_toy != null)
            m_toy.sceneObject.SetActive(!isTeam);
        if (m_largeBadge != null)
            m_largeBadge.sceneObject.SetActive(isTeam);
    }
}

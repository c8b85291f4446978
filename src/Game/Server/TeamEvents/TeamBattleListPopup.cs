namespace Tumblebox;

/// <summary>The teams in the battle, and what each member of the player's own has done for it. When it is over, the player's prizes open here.</summary>
public sealed class TeamBattleListPopup() : TeamEventListPopup("Prefabs/UI/Elements/TeamBattlePlayerListElement", "Prefabs/UI/Elements/TeamBattleDividerListElement", "teamBattleListPopupFinishedText")
{
    const string TEAM_ROW = "Prefabs/UI/Elements/TeamBattleListElement";

    [Part] TabButton m_battleTab = null!;
    [Part] TabButton m_myTeamTab = null!;
    [Part] SceneObject m_connectingOverlay = null!;
    TeamContestRun? m_run;
    bool m_shouldGetReward;

    protected override TeamContest contest => TeamBattleManager.contest;

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        m_run = null;
        m_battleTab.Choose();
        m_shouldGetReward = contest.status == TeamEventManager.Status.COLLECTABLE;
        m_connectingOverlay.SetActive(contest.status == TeamEventManager.Status.OFFLINE);
        if (m_connectingOverlay.activeSelf)
            m_list.Clear();
        else
            base.OnShow(param);
    }

    protected override void OnButtonClicked(string name)
    {
        if (isClaiming)
            return;
        if (name is "BattleTab")
            ClickTab(m_battleTab);
        else if (name is "MyTeamTab")
            ClickTab(m_myTeamTab);
        else
            Close(true);
    }

    protected override void OnAnswered(TeamContestRun? run)
    {
        if (run == null)
        {
            Close(true);
            ServerResponse.ShowOops();
            return;
        }
        m_run = run;
        Fill();
        if (m_shouldGetReward)
            CheckGetReward();
    }

    void ClickTab(TabButton tab)
    {
        if (m_run == null || tab.isChosen)
            return;
        tab.Choose();
        Fill();
    }

    void Fill()
    {
        m_list.Clear();
        if (m_myTeamTab.isChosen)
        {
            ShowMembers(m_run!);
            return;
        }
        var row = ResourcesManager.Load<Template>(TEAM_ROW)!;
        var rank = 0;
        foreach (var team in m_run!.battle.teams)
        {
            rank++;
            m_list.Add<TeamBattleListElement>(row, team.is_my_team, made => made.Init(team, rank, m_list.view, OnTeamClicked));
        }
    }

    void OnTeamClicked(TeamBattleListElement clicked)
    {
        foreach (var row in GetAllInChildren<TeamBattleListElement>())
        {
            if (row != clicked)
                row.HideActionOptions();
        }
    }

    /// <summary>First the player's own prize, then the team's.</summary>
    void CheckGetReward()
    {
        var home = Scene.Find<HomePanel>();
        if (home == null || !TeamBattleManager.ShouldGetAtLeastOneReward())
            return;
        isClaiming = true;
        home.ShowShortRewardAnimation(contest.rewardsCollected == 0 ? "team_battle_players_reward" : "team_battle_teams_reward", _ =>
        {
            isClaiming = false;
            if (!TeamBattleManager.MarkRewardHasCollected())
                CheckGetReward();
        }, transform);
    }
}

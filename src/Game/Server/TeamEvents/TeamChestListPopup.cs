using System.Collections.Immutable;

namespace Tumblebox;

/// <summary>The team's chests, how many keys are missing, and who has found them. The chests that were reached are opened here, one after the other.</summary>
public sealed class TeamChestListPopup() : TeamEventListPopup("Prefabs/UI/Elements/TeamChestListElement", "Prefabs/UI/Elements/TeamChestDividerListElement", "teamChestListPopupFinishedText")
{
    const string CHEST = "Chest";

    /// <summary>Where the bar is seen between the chests: behind them nothing would be seen of it.</summary>
    static readonly ImmutableArray<(float low, float high)> FILLS = [(0.01f, 0.183f), (0.358f, 0.574f), (0.77f, 0.977f)];

    [Part] Label m_headerCaption = null!;
    [Part("ButtonContinue/Caption")] Label m_playText = null!;
    [Part] SceneObject m_panel = null!;
    [Part] SceneObject m_buttonClose = null!;
    [Part] Plate m_progressFill = null!;
    [Part(CHEST)] TeamChestElement[] m_chests = null!;
    bool m_hasFailed;

    protected override TeamContest contest => TeamChestManager.contest;

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        // The last chest has closed it while it was hidden. One that is still being opened goes on before it.
        m_panel.SetActive(!isClaiming);
        m_buttonClose.SetActive(!GetParam(param, "hideClose", false));
        Refresh();
        base.OnShow(param);
    }

    protected override void OnButtonClicked(string name)
    {
        if (isClaiming)
            return;
        if (name.StartsWith(CHEST, StringComparison.Ordinal))
            ShowRewards(name);
        else if (name == "ButtonContinue" && TeamChestManager.atLeastOneChestAvailable())
            OpenChest();
        else
            Close(true);
    }

    protected override void OnAnswered(TeamContestRun? run)
    {
        if (run == null)
        {
            // The message covers the list, which asks again when it is seen again. Once is enough.
            if (m_hasFailed)
                Close(true);
            m_hasFailed = !m_hasFailed;
            ServerResponse.ShowOops();
            return;
        }
        m_hasFailed = false;
        // The team may have reached the last chest since home was told.
        TeamChestManager.RefreshStatus();
        Refresh();
        ShowMembers(run);
    }

    void Refresh()
    {
        var (chest, left) = (TeamChestManager.contest, TeamChestManager.GetAmountOfKeysLeftToNextChest());
        TextLocalization.Show(m_playText, chest.hasReward ? "homeButtonOpen" : "buttonContinue");
        if (chest.status == TeamEventManager.Status.COLLECTABLE)
            TextLocalization.Show(m_headerCaption, "teamChestListPopupCollectHeaderText");
        else if (left > 0)
            TextLocalization.Show(m_headerCaption, "teamChestListPopupHeaderText", left);
        else
            m_headerCaption.text = "";
        var (low, high) = FILLS[Math.Min(chest.GetTeamChestLevel(), FILLS.Length - 1)];
        m_progressFill.fillAmount = low + ((high - low) * (left <= 0 ? 1 : chest.GetProgressToNextChest()));
        for (var i = 0; i < m_chests.Length; i++)
            m_chests[i].Refresh(i + 1);
    }

    /// <summary>The list makes way for it, and comes back for the next one.</summary>
    void OpenChest()
    {
        var home = Scene.Find<HomePanel>();
        if (home == null)
            return;
        isClaiming = true;
        m_panel.SetActive(false);
        home.ShowRewardAnimation($"team_chest{contest.rewardsCollected + 1}", false, _ =>
        {
            isClaiming = false;
            if (TeamChestManager.MarkChestHasCollected())
            {
                Close(true);
            }
            else
            {
                Refresh();
                m_panel.SetActive(true);
                SetDisplayState(DisplayState.APPEARING);
            }
        }, transform);
    }

    void ShowRewards(string name)
    {
        for (var i = 0; i < m_chests.Length; i++)
        {
            if (m_chests[i].name == name)
                m_chests[i].ShowRewards(i + 1);
            else
                m_chests[i].HideRewards();
        }
    }
}

using System.Collections.Immutable;

namespace Tumblebox;

/// <summary>Four gifts that get free one after the other, as a thermometer rises.</summary>
public sealed class WarmUpChallengePopup : Popup
{
    /// <summary>Where the gifts stand on the thermometer.</summary>
    static readonly ImmutableArray<float> TIER_ENDS = [0.265f, 0.5f, 0.725f, 1];

    /// <summary>Below that the bulb hides it.</summary>
    const float EMPTY = 0.06f;

    [Part] Label m_titleText = null!;
    [Part] Label m_timerText = null!;
    [Part] Label m_collectText = null!;
    [Part("Present")] CoveredGift[] m_chests = null!;
    [Part] Plate m_progressFill = null!;
    [Part("WarmUpChallengeTutorialOverlay")] GenericTutorialOverlay m_tutorialOverlay = null!;

    bool isExplaining => m_tutorialOverlay.sceneObject.activeSelf;

    protected override void OnInit()
    {
        m_tutorialOverlay.Init();
        for (var i = 0; i < m_chests.Length; i++)
        {
            var tier = i;
            m_chests[i].Get<Button>()!.AddListener(() => ShowTooltip(tier));
        }
    }

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        AnalyticsManager.ReportEvent("uiInteraction", "UIType", "popup", "UIName", name);
        ShowTimeLeft(m_timerText, static () => WarmUpChallengeManager.timeRemaining);
        var taken = Profile.warmUpChallenge.tiersRewarded;
        var fill = EMPTY;
        for (var i = 0; i < m_chests.Length; i++)
        {
            var freed = WarmUpChallengeManager.GetItemsCollectedOnTier(i) / (float)Math.Max(WarmUpChallengeManager.GetNumOfItemsDividedByTier(i), 1);
            fill += (TIER_ENDS[i] - (i == 0 ? EMPTY : TIER_ENDS[i - 1])) * freed;
            m_chests[i].Show(freed, i < taken);
        }
        m_progressFill.fillAmount = fill;
        if (WarmUpChallengeManager.currentEvent is not { } current)
            return;
        TextLocalization.Show(m_titleText, current.titleID);
        m_collectText.sceneObject.SetActive(taken < WarmUpChallengeManager.NUM_OF_TIERS);
        var left = WarmUpChallengeManager.GetNumOfItemsDividedByTier(taken) - WarmUpChallengeManager.GetItemsCollectedOnTier(taken);
        TextLocalization.Show(m_collectText, $"{current.stringsKey}WarmUpChallengePopupCollect{(left == 1 ? "Single" : "")}", left);
    }

    protected override void OnUpdate()
    {
        if (!isExplaining)
            CloseOnEscape();
    }

    protected override void OnButtonClicked(string name)
    {
        if (isExplaining)
            return;
        switch (name)
        {
            case "InfoButton":
                m_tutorialOverlay.Animate(null);
                break;
            case "ContinueButton" or CLOSE_BUTTON:
                Close(false);
                break;
        }
    }

    void ShowTooltip(int tier)
    {
        foreach (var chest in m_chests)
            chest.tooltip.Hide();
        m_chests[tier].tooltip.Show(WarmUpChallengeManager.GetTierRewards(tier));
    }
}

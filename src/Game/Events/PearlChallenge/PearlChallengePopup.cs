using System.Collections;

namespace Tumblebox;

/// <summary>The octopus's shop on the sea's ground: nine shells, and a chest for whoever has bought them all.</summary>
public sealed class PearlChallengePopup : Popup
{
    const float PROGRESS_FILL_DURATION = 0.5f;

    /// <summary>At the bar's end stands the chest.</summary>
    const float FILL_MAX_VALUE = 0.95f;

    [Part] SceneObject m_frame = null!;
    [Part] Plate m_progressFill = null!;
    [Part] Label m_timerText = null!;
    [Part] Label m_progressAmountText = null!;
    [Part] Label m_amountText = null!;
    [Part("RewardIcon/Tooltip")] RewardTooltip m_tooltip = null!;
    [Part] SceneObject m_continueButton = null!;
    [Part] SceneObject m_closeButton = null!;

    /// <summary>After the end one only leaves, and says so.</summary>
    [Part] SceneObject m_continueButtonDisabled = null!;
    [Part] GenericTutorialOverlay m_pearlChallengeTutorialOverlay = null!;
    [Part("PearlChallengeElement")] PearlChallengeElement[] m_elementsArray = null!;
    RewardReceiveFeedback? m_rewardFeedback;
    bool m_isAnimating;

    protected override Transform animatingElement => m_frame.transform;

    static bool isExtended => PearlChallengeManager.status == PearlChallengeManager.Status.EXTENDED;
    static int bought => Profile.pearlChallenge.itemsPurchased.Count(static isBought => isBought);
    bool isExplaining => m_pearlChallengeTutorialOverlay.sceneObject.activeSelf;

    protected override void OnInit() => m_pearlChallengeTutorialOverlay.Init();

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        AnalyticsManager.ReportEvent("uiInteraction", "UIType", "popup", "UIName", name);
        m_isAnimating = false;
        ShowButtons();
        // The last shell ends the event before its time.
        TimeLeft.Show(m_timerText, static () => PearlChallengeManager.status == PearlChallengeManager.Status.OFFLINE
            || !PearlChallengeManager.atLeastOneItemIsAvailableToPurchase ? null : PearlChallengeManager.timeRemaining);
        for (var i = 0; i < m_elementsArray.Length; i++)
            m_elementsArray[i].Init(OnElementClicked, i, Profile.pearlChallenge.itemsPurchased[i]);
        Refresh();
    }

    protected override void OnUpdate()
    {
        // The event may end during a visit.
        if (m_continueButtonDisabled.activeSelf != isExtended)
            ShowButtons();
        if (!AdvertisingManager.fullScreenAdShowing && !isExplaining)
            CloseOnEscape();
    }

    protected override void OnButtonClicked(string name)
    {
        if (isExplaining || m_isAnimating)
            return;
        switch (name)
        {
            // Whoever leaves the last visit gives up the pearls: that is asked by the other button.
            case CLOSE_BUTTON when !isExtended:
            case "ExitButton":
                ClosePopup(true);
                break;
            case "ContinueButton":
                ClosePopup(false);
                break;
            case "InfoButton":
                m_pearlChallengeTutorialOverlay.Animate(null);
                break;
            case "RewardIcon":
                m_tooltip.Show(PearlChallengeManager.GetFinalRewards());
                break;
        }
    }

    void ShowButtons()
    {
        m_continueButton.SetActive(!isExtended);
        m_continueButtonDisabled.SetActive(isExtended);
        m_closeButton.SetActive(!isExtended);
    }

    void OnElementClicked(PearlChallengeElement element, int saleNum)
    {
        if (m_isAnimating || isExplaining)
            return;
        foreach (var other in m_elementsArray)
            other.HideTooltip();
        var before = bought;
        if (!PearlChallengeManager.TryToPurchase(saleNum, element.rewards))
        {
            element.ShowTooltip();
            return;
        }
        m_isAnimating = true;
        m_rewardFeedback = RewardReceiveFeedback.Create(element.transform);
        m_rewardFeedback.Animate(element.rewards, OnRewardSeen, null, 0.5f);
        element.AnimateCollected(() => StartRoutine(FillBar(before)));
    }

    void OnRewardSeen()
    {
        if (m_rewardFeedback != null)
            m_rewardFeedback.sceneObject.Destroy();
        m_rewardFeedback = null;
    }

    IEnumerator FillBar(int before)
    {
        for (var time = 0f; time < PROGRESS_FILL_DURATION; time += Time.unscaledDelta)
        {
            m_progressFill.fillAmount = Maths.Lerp(GetFill(before), GetFill(bought), time / PROGRESS_FILL_DURATION);
            yield return null;
        }
        m_isAnimating = false;
        Refresh();
        if (PearlChallengeManager.atLeastOneItemIsAvailableToPurchase)
            yield break;
        var home = Scene.Find<HomePanel>();
        if (home != null)
            home.ShowRewardAnimation("pearl_challenge", isGift: false, null);
        ClosePopup(true);
    }

    void Refresh()
    {
        m_progressFill.fillAmount = GetFill(bought);
        m_progressAmountText.text = $"{bought}/{PearlChallengeManager.MAX_PURCHASES}";
        m_amountText.text = Profile.pearlChallenge.pearlsCollected.ToString();
        foreach (var element in m_elementsArray)
            element.ShowWhetherAffordable();
    }

    void ClosePopup(bool canceled)
    {
        if (isExtended)
            PearlChallengeManager.MarkShowedReminderPopup();
        Close(canceled);
    }

    static float GetFill(int count) => FILL_MAX_VALUE * count / PearlChallengeManager.MAX_PURCHASES;
}

namespace Tumblebox;

/// <summary>
/// Invites friends, and counts those who came: each flies into the bar, and each full bar is a prize. Nothing can be tapped until all are counted.
/// </summary>
public sealed class InviteFriendsPopup : Popup
{
    public enum State { IDLE, FRIENDS_JOIN_OVERLAY, ENVELOPE_FLY, PROGRESS_FILL, REWARD_OVERLAY }

    /// <summary>The bubble has no room for more.</summary>
    const int MAX_REWARDS_ELEMENTS = 8;
    const string ENVELOPE_SPRITE = "<sprite=\"EnvelopeOutline\" index=0>";
    const float PROGRESS_FILL_DURATION = 1.5f;
    const float ENVELOPE_FLY_DURATION_FIRST_STEP = 0.3f;
    const float ENVELOPE_FLY_DURATION_SECOND_STEP = 0.1f;
    const float ENVELOPE_FLY_DURATION = ENVELOPE_FLY_DURATION_FIRST_STEP + ENVELOPE_FLY_DURATION_SECOND_STEP;

    /// <summary>How far above the bar the envelope flies before it drops onto it.</summary>
    const float ENVELOPE_HEIGHT = 125;

    // The envelope hides the bar's beginning, the present its end.
    const float PROGRESS_FILL_MAX_VAL = 0.95f;
    const float PROGRESS_FILL_MIN_VAL = 0.07f;

    State m_state;
    float m_timer;

    /// <summary>The player has asked for the link that comes next.</summary>
    bool m_isInviting;
    (Vector3 position, Vector3 scale, Quaternion rotation) m_envelopeAnimStart;
    float m_startFillAmount;
    float m_endFillAmount;
    int m_currTargetAmount;
    int m_startAffiliateAmount;
    int m_endAffiliateAmount;
    RewardOverlay? m_rewardOverlayInviteFriends;

    [Part] RectTransform m_frame = null!;
    [Part] RectTransform m_envelopeIconAnimation = null!;
    [Part] RectTransform m_envelopeIconProgressBar = null!;
    [Part] Tweener m_tooltip = null!;
    [Part] Transform m_rewardElements = null!;
    [Part] Label m_inviteHeaderText = null!;
    [Part] Plate m_progressFill = null!;
    [Part] Label m_progressText = null!;
    [Part] InviteFriendsCollectedOverlay m_inviteFriendsCollectedOverlay = null!;
    [Part] GenericTutorialOverlay m_inviteFriendsTutorialOverlay = null!;

    protected override Transform animatingElement => m_frame;

    /// <summary>Friends who aren't counted yet fill the bar.</summary>
    static bool shouldGetReward => InviteFriendsManager.GetAffiliateAndTier(true).tier < InviteFriendsManager.GetAffiliateAndTier(false).tier;

    bool isExplaining => m_inviteFriendsTutorialOverlay.sceneObject.activeSelf;

    protected override void OnInit()
    {
        m_inviteFriendsCollectedOverlay.Init();
        m_inviteFriendsTutorialOverlay.Init();
        m_envelopeAnimStart = (m_envelopeIconAnimation.localPosition, m_envelopeIconAnimation.localScale, m_envelopeIconAnimation.localRotation);
        AppsFlyerInitializer.OnInviteLinkGenerated += OnInviteLinkGenerated;
    }

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        TextLocalization.Show(m_inviteHeaderText, "inviteFriendsPopupHeader", ENVELOPE_SPRITE);
        m_envelopeIconAnimation.sceneObject.SetActive(false);
        RefreshProgressBar();
        SetState(InviteFriendsManager.isNewFriendJoined ? State.FRIENDS_JOIN_OVERLAY : State.IDLE);
    }

    protected override void OnUpdate()
    {
        if (!isExplaining)
            CloseOnEscape();
        m_timer += Time.unscaledDelta;
        if (m_state == State.ENVELOPE_FLY)
            FlyEnvelope();
        else if (m_state == State.PROGRESS_FILL)
            FillProgress();
    }

    protected override void OnButtonClicked(string name)
    {
        if (m_state != State.IDLE)
            return;
        switch (name)
        {
            case "GiftIcon":
                m_tooltip.Play();
                break;
            case "InfoButton":
                m_inviteFriendsTutorialOverlay.Animate(null);
                break;
            case "InviteButton":
                OnInviteButtonPressed();
                break;
            case CLOSE_BUTTON:
                Close(false);
                // What was won flies into home's counters, once nothing is before them. A level would wait for ever for the end of its pause.
                if (FeedbackManager.isThereAnyItemsInFeedbackList && ScreenManager.GetCurrentScreen() is MainScreen)
                    PopupManager.Close();
                break;
        }
    }

    protected override void Destroyed() => AppsFlyerInitializer.OnInviteLinkGenerated -= OnInviteLinkGenerated;

    static float GetFill(int friends, int target) => Maths.Lerp(PROGRESS_FILL_MIN_VAL, PROGRESS_FILL_MAX_VAL, (float)friends / target);

    void RefreshProgressBar()
    {
        var (friends, tier) = InviteFriendsManager.GetAffiliateAndTier(true);
        var target = InviteFriendsManager.GetTargetByTier(tier);
        m_progressText.text = $"{friends}/{target}";
        m_progressFill.fillAmount = GetFill(friends, target);
        RewardElement.Fill(m_rewardElements, [.. InviteFriendsManager.GetRewardsForVisualTier(tier + 1).Take(MAX_REWARDS_ELEMENTS)], hideSymbols: true);
    }

    void SetState(State state)
    {
        m_state = state;
        m_timer = 0;
        switch (state)
        {
            case State.FRIENDS_JOIN_OVERLAY:
                m_inviteFriendsCollectedOverlay.Animate(() => SetState(State.ENVELOPE_FLY));
                break;
            case State.ENVELOPE_FLY:
                (m_envelopeIconAnimation.localPosition, m_envelopeIconAnimation.localScale, m_envelopeIconAnimation.localRotation) = m_envelopeAnimStart;
                m_envelopeIconAnimation.sceneObject.SetActive(true);
                break;
            case State.PROGRESS_FILL:
                PrepareProgress();
                break;
            case State.REWARD_OVERLAY:
                if (m_rewardOverlayInviteFriends == null)
                    m_rewardOverlayInviteFriends = RewardReveal.Create<RewardOverlay>(transform, "FriendsGift");
                m_rewardOverlayInviteFriends.Animate("invite_friends", OnRewardOverlayDone);
                break;
        }
    }

    void FlyEnvelope()
    {
        var (envelope, end) = (m_envelopeIconAnimation, m_envelopeIconProgressBar);
        var (position, scale, rotation) = m_envelopeAnimStart;
        var (start, goal) = (envelope.parent!.ToWorld(position), end.position);
        var time = MathF.Min(m_timer, ENVELOPE_FLY_DURATION);
        var height = time <= ENVELOPE_FLY_DURATION_FIRST_STEP
            ? Easing.Apply(start.Y, goal.Y + ENVELOPE_HEIGHT, time, ENVELOPE_FLY_DURATION_FIRST_STEP, Easing.Type.OUT_CUBIC)
            : Easing.Apply(goal.Y + ENVELOPE_HEIGHT, goal.Y, time - ENVELOPE_FLY_DURATION_FIRST_STEP, ENVELOPE_FLY_DURATION_SECOND_STEP, Easing.Type.IN_CUBIC);
        envelope.position = new(Easing.Apply(start.X, goal.X, time, ENVELOPE_FLY_DURATION), height, start.Z);
        envelope.localScale = Easing.Apply(scale, end.localScale, time, ENVELOPE_FLY_DURATION, Easing.Type.IN_SINE);
        envelope.localRotation = Easing.Apply(rotation, end.localRotation, time, ENVELOPE_FLY_DURATION, Easing.Type.IN_SINE);
        if (m_timer <= ENVELOPE_FLY_DURATION)
            return;
        envelope.sceneObject.SetActive(false);
        SetState(State.PROGRESS_FILL);
    }

    void PrepareProgress()
    {
        var (friends, tier) = InviteFriendsManager.GetAffiliateAndTier(true);
        m_currTargetAmount = InviteFriendsManager.GetTargetByTier(tier);
        (m_startAffiliateAmount, m_endAffiliateAmount) = (friends, shouldGetReward ? m_currTargetAmount : InviteFriendsManager.GetAffiliateAndTier(false).affiliated);
        (m_startFillAmount, m_endFillAmount) = (m_progressFill.fillAmount, GetFill(m_endAffiliateAmount, m_currTargetAmount));
    }

    void FillProgress()
    {
        var fill = Easing.Apply(m_startFillAmount, m_endFillAmount, m_timer, PROGRESS_FILL_DURATION, Easing.Type.IN_CUBIC);
        m_progressFill.fillAmount = fill;
        m_progressText.text = $"{MathF.Round(Maths.Lerp(m_startAffiliateAmount, m_endAffiliateAmount, fill))}/{m_currTargetAmount}";
        if (m_timer < PROGRESS_FILL_DURATION)
            return;
        // One more may have come since the bar began to fill.
        var isFull = shouldGetReward;
        // The friends count as rewarded together with the prize that is shown, or not at all.
        Profile.SaveTogether(() =>
        {
            InviteFriendsManager.CalculateAndUpdateNewTotalAffiliatedStep();
            if (!isFull)
                RefreshProgressBar();
            SetState(isFull ? State.REWARD_OVERLAY : State.IDLE);
        });
    }

    void OnRewardOverlayDone(string rewardType)
    {
        RefreshProgressBar();
        SetState(InviteFriendsManager.isNewFriendJoined ? State.PROGRESS_FILL : State.IDLE);
    }

    void OnInviteButtonPressed()
    {
        AnalyticsManager.ReportEvent("uiInteraction", "UIType", "button", "UIName", "inviteFriendLink", "UILocation", name);
        BusyOverlay.Show();
        if (Profile.server.affiliateId.Length > 0)
        {
            Share();
            return;
        }
        InviteFriendsManager.AffiliateMe(code =>
        {
            if (ServerManager.IsSuccess(code))
                Share();
            else
                ShowError();
        });
    }

    void Share()
    {
        m_isInviting = true;
        AppsFlyerInitializer.GenerateAppsFlyerLink(new() { ["deep_link_sub1"] = Profile.server.affiliateId });
    }

    void OnInviteLinkGenerated(bool success, string link)
    {
        if (!m_isInviting)
            return;
        m_isInviting = false;
        if (success)
            ShowShareSheet((StringManager.GetString("inviteFriendsShareText") ?? "").Replace("<NOBR>", "").Replace("</NOBR>", ""), link);
        else
            ShowError();
    }

    static void ShowShareSheet(string shareText, string linkId)
    {
        var sheet = new ShareSheet();
        sheet.AddText(shareText);
        sheet.AddLink(linkId);
        sheet.OnClosed += (result, _) =>
        {
            BusyOverlay.Hide();
            if (result == ShareSheet.Result.SHARED)
                AnalyticsManager.ReportEvent("inviteFriends", "linkid", linkId);
        };
        sheet.Show();
    }

    static void ShowError()
    {
        BusyOverlay.Hide();
        ServerResponse.ShowOops();
    }
}

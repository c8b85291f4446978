namespace Tumblebox;

/// <summary>
/// The steps of a chain of offers, and a chest with three locks above them. Each step that is taken sends its stars to the bar, whose next key
/// opens a lock; then the next step can be had.
/// </summary>
public sealed class ChainSalePopup : SalePopup
{
    public enum State { IDLE, COLLECT, PARTICLES_FLY_TO_BAR, BAR_PROGRESSION, KEY_REACHED, UNLOCK_NEXT, FINAL_REWARD, COMPLETION }

    const float OFFSET_PROGRESSION_BEFORE_FLYING_ENDED = 0.05f;
    const float OFFSET_FLYING_BEFORE_PARTICLES_ENDED = 0.6f;
    const float PROGRESS_BAR_ANIM_DURATION = 0.6f;
    const float SHARE_DURATION = 2;

    static readonly Vector3 OFFSET_PARTICLES_END_POSITION = new(25, 0, 0);

    [Part("this")] SaleDress m_dress = null!;
    [Part] Animator m_frame = null!;
    [Part("Timer")] SceneObject m_timerPill = null!;
    [Part] Label m_timerText = null!;
    [Part] Picture m_chest = null!;
    [Part] Picture m_openChest = null!;
    [Part("FinalReward/AmountText")] Label m_amountText = null!;
    [Part] Plate m_progressFill = null!;
    [Part] RectTransform m_highlight = null!;
    [Part("Key0")] Animator[] m_keys = null!;
    [Part("ChainSaleElement0")] ChainSaleElement[] m_elements = null!;
    [Part] Animator m_chainSaleParticles = null!;
    [Part] SceneObject m_particlesLeft = null!;
    [Part] SceneObject m_particlesRight = null!;

    State m_state;
    float m_timer;

    /// <summary>Steps that the player has seen taken; others are about to be.</summary>
    int m_shownItems;
    Vector3 m_startParticalesPosition;
    RewardReceiveFeedback? m_rewardFeedback;

    /// <summary>Since the picture was given away; -1 when it wasn't.</summary>
    float m_timerShareBusyOverlay = -1;

    protected override Transform animatingElement => m_frame.transform;

    static int itemsCollected => Profile.chainSale.itemsCollected;

    /// <summary>Its time is up, and nothing is left to be shown. After the last step the open chest stays for as long as the player likes.</summary>
    protected override bool isOver => m_state == State.IDLE && ChainSaleManager.status == ChainSaleManager.Status.NON_ACTIVE
        && itemsCollected <= m_shownItems && m_shownItems < ChainSaleManager.MAX_UI_SLOTS;

    protected override bool isBusy => base.isBusy || BusyOverlay.showing || m_state is not (State.IDLE or State.COMPLETION);

    float particlesDuration => m_chainSaleParticles.Length("ChainSaleParticlesFlying");

    protected override void OnInit()
    {
        m_chainSaleParticles.sceneObject.SetActive(false);
        TimeLeft.Show(m_timerText, static () => ChainSaleManager.timeRemaining);
        ChainSaleElement.OnCollecteAnimTriggered += OnFlyingAnimationCanStart;
    }

    protected override void Destroyed() => ChainSaleElement.OnCollecteAnimTriggered -= OnFlyingAnimationCanStart;

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        AnalyticsManager.ReportEvent("uiInteraction", "UIType", "popup", "UIName", name);
        ChainSaleManager.RefreshTemplate(true);
        Dress();
        for (var i = 0; i < m_elements.Length; i++)
            m_elements[i].Init(OnElementClicked, i + 1);
        m_shownItems = itemsCollected;
        ShowProgress(m_shownItems);
        UpdateKeys();
        m_timerPill.SetActive(m_shownItems < ChainSaleManager.MAX_ITEMS_INCLUDING_FINAL);
        m_amountText.text = $"{(ChainSaleManager.GetRewards(ChainSaleManager.MAX_ITEMS_INCLUDING_FINAL) is [var coins, ..] ? coins.amount : 0)}";
        m_chainSaleParticles.sceneObject.SetActive(false);
        SetState(m_shownItems == ChainSaleManager.MAX_UI_SLOTS ? State.FINAL_REWARD : State.IDLE);
    }

    /// <summary>Another popup covers it: nothing of this one may be left above that.</summary>
    protected override void OnHide()
    {
        EndFeedback();
        EndSharing();
    }

    protected override void Continue()
    {
        m_timer += Time.unscaledDelta;
        if (m_timerShareBusyOverlay >= 0 && (m_timerShareBusyOverlay += Time.unscaledDelta) >= SHARE_DURATION)
            EndSharing();
        Advance();
    }

    protected override void OnOtherButtonClicked(string name)
    {
        if (name == "ShareButton")
            Share();
    }

    void SetState(State state)
    {
        m_state = state;
        m_timer = 0;
        switch (state)
        {
            case State.IDLE:
                foreach (var element in m_elements)
                    element.Refresh();
                break;
            case State.COLLECT:
                SoundEffectManager.Play("chainSaleFlip");
                var taken = m_elements[m_shownItems - 1];
                taken.AnimateCollected();
                EndFeedback();
                m_rewardFeedback = RewardReceiveFeedback.Create(taken.transform);
                m_rewardFeedback.Animate(taken.allRewards, () =>
                {
                    EndFeedback();
                    taken.AnimateReceived();
                });
                break;
            case State.PARTICLES_FLY_TO_BAR:
                SoundEffectManager.Play("chainSaleSparkle");
                m_startParticalesPosition = m_elements[m_shownItems - 1].transform.position;
                m_chainSaleParticles.transform.position = m_startParticalesPosition;
                var isRight = m_startParticalesPosition.X > m_progressFill.transform.position.X;
                m_particlesRight.SetActive(isRight);
                m_particlesLeft.SetActive(!isRight);
                m_chainSaleParticles.sceneObject.SetActive(true);
                break;
            case State.KEY_REACHED:
                m_keys[m_shownItems - 1].Play("ChainSaleKeyProgressBarOut");
                SoundEffectManager.Play("chainSaleKeyIn");
                break;
            case State.UNLOCK_NEXT:
                UpdateKeys();
                SoundEffectManager.Play("chainSaleKeyOpen");
                m_elements[m_shownItems].AnimateUnlocked();
                break;
            case State.FINAL_REWARD:
                OpenChest();
                break;
            case State.COMPLETION:
                SoundEffectManager.Play("chainSaleComplete");
                m_frame.Play("ChainSaleFinalIllustrationTransition");
                break;
        }
    }

    void Advance()
    {
        switch (m_state)
        {
            // Also what was paid late, while the player looks at it.
            case State.IDLE when itemsCollected > m_shownItems && m_shownItems < ChainSaleManager.MAX_UI_SLOTS:
                m_shownItems++;
                SetState(State.COLLECT);
                break;
            case State.PARTICLES_FLY_TO_BAR:
                Fly();
                break;
            case State.BAR_PROGRESSION:
                ShowProgress(m_shownItems);
                SetState(m_shownItems == ChainSaleManager.MAX_UI_SLOTS ? State.FINAL_REWARD : State.KEY_REACHED);
                break;
            case State.KEY_REACHED when m_timer >= m_keys[0].Length("ChainSaleKeyProgressBarOut"):
                SetState(State.UNLOCK_NEXT);
                break;
            case State.UNLOCK_NEXT when m_timer >= m_elements[0].UNLOCK_ANIM_DURATION:
            case State.COMPLETION when m_timer >= m_frame.Length("ChainSaleFinalIllustrationTransition"):
                SetState(State.IDLE);
                break;
        }
    }

    /// <summary>The bar begins to fill just before the stars arrive, and is full when they are gone.</summary>
    void Fly()
    {
        var end = m_highlight.position + OFFSET_PARTICLES_END_POSITION;
        m_chainSaleParticles.transform.position = Easing.Apply(m_startParticalesPosition, end, m_timer, particlesDuration - OFFSET_FLYING_BEFORE_PARTICLES_ENDED);
        var filling = m_timer - (particlesDuration - OFFSET_FLYING_BEFORE_PARTICLES_ENDED - OFFSET_PROGRESSION_BEFORE_FLYING_ENDED);
        if (filling > 0)
            ShowProgress(Easing.Apply(m_shownItems - 1, m_shownItems, filling, PROGRESS_BAR_ANIM_DURATION, Easing.Type.IN_CUBIC));
        if (m_timer < particlesDuration)
            return;
        m_chainSaleParticles.sceneObject.SetActive(false);
        SetState(State.BAR_PROGRESSION);
    }

    void ShowProgress(float items)
    {
        var share = Math.Min(items, ChainSaleManager.MAX_UI_SLOTS) / ChainSaleManager.MAX_UI_SLOTS;
        m_progressFill.fillAmount = share;
        m_highlight.anchorMin = m_highlight.anchorMax = new(share, 0.5f);
    }

    void UpdateKeys()
    {
        for (var i = 0; i < m_keys.Length; i++)
            m_keys[i].sceneObject.SetActive(m_shownItems <= i);
    }

    /// <summary>Unless it was opened without the player: the sale may have ended meanwhile.</summary>
    void OpenChest()
    {
        SoundEffectManager.Play("chainSalePrize");
        // The last step ends the sale before its time.
        m_timerPill.SetActive(false);
        var home = ScreenManager.GetCurrentScreen() as MainScreen;
        if (itemsCollected != ChainSaleManager.MAX_UI_SLOTS || home == null)
        {
            SetState(State.COMPLETION);
            return;
        }
        home.GetInChildren<HomePanel>()!.ShowShortRewardAnimation("chain_sale", OnFinalRewardClosed, transform);
        ChainSaleManager.MarkClaimed();
    }

    void OnFinalRewardClosed(string rewardType) => SetState(State.COMPLETION);

    void OnFlyingAnimationCanStart()
    {
        if (m_state == State.COLLECT)
            SetState(State.PARTICLES_FLY_TO_BAR);
    }

    void EndFeedback()
    {
        if (m_rewardFeedback != null)
            m_rewardFeedback.sceneObject.Destroy();
        m_rewardFeedback = null;
    }

    void OnElementClicked(Product? product, bool isIAP, int saleNum)
    {
        if (m_state != State.IDLE || PurchaseLoadingOverlay.showing)
            return;
        var details = ChainSaleManager.DescribeStep(saleNum);
        if (!isIAP)
        {
            ChainSaleManager.Claim(m_elements[saleNum - 1].allRewards, ChainSaleManager.REWARD_PREFIX, details);
            return;
        }
        details["saleTimeLeft"] = ChainSaleManager.timeRemaining.TotalMinutes;
        details["transactionSource"] = ScreenManager.currentScreenName;
        var productID = ChainSaleManager.SALE_NUM_TO_ID[saleNum];
        AnalyticsManager.ReportEvent("uiInteraction", "UIType", "button", "UILocation", name, "UIName", productID);
        // The manager notes what was bought, here as after a restart.
        PurchaseFlow.Start(productID, new() { ["analytics"] = details }, static success =>
        {
            if (!success)
                PurchaseFlow.ShowResult(false);
        });
    }

    void Share()
    {
        if (ChainSaleManager.currentSale is not { } sale)
            return;
        AnalyticsManager.ReportEvent("uiInteraction", "UIType", "button", "UIName", "chainSaleShare", "UILocation", name);
        BusyOverlay.Show();
        m_timerShareBusyOverlay = 0;
        var text = StringManager.FormatString(sale.shareStringKey, ChainSaleManager.LinkToShare) ?? "";
        ImageSharingHelper.Share(sale.shareImagePath, text.Replace("<NOBR>", "").Replace("</NOBR>", ""));
    }

    void EndSharing()
    {
        if (m_timerShareBusyOverlay >= 0)
            BusyOverlay.Hide();
        m_timerShareBusyOverlay = -1;
    }

    void Dress()
    {
        if (ChainSaleManager.currentSale is not { } sale)
            return;
        m_dress.theme = sale.theme;
        // Whoever comes back to it after the last step, from sharing it for example, finds it as it was left.
        m_chest.sprite = ResourcesManager.Load<Sprite>(itemsCollected == ChainSaleManager.MAX_ITEMS_INCLUDING_FINAL ? sale.openChestPath : sale.chestPath);
        m_openChest.sprite = ResourcesManager.Load<Sprite>(sale.openChestPath);
    }
}

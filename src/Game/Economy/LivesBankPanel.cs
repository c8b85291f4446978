namespace Tumblebox;

/// <summary>The page of spare lives: gifts that wait until the player needs them.</summary>
public sealed class LivesBankPanel : Panel
{
    readonly List<SceneObject> m_elements = [];

    [Part] Transform m_buttonsContainer = null!;
    [Part] ScrollView m_bankScroll = null!;
    [Part] SceneObject m_noVouchersContainer = null!;
    [Part("NoVouchersContainer/Team")] LivesBankJoinTeamElement m_team = null!;
    [Part] SceneObject m_askLivesContainer = null!;
    [Part] SceneObject m_livesFullContainer = null!;
    [Part] Label m_vouchersAmountText = null!;
    [Part] SceneObject m_moreLivesButton = null!;
    [Part("Bank/Toast")] Toast m_toast = null!;

    Action<bool> m_moreLivesCallback = null!;
    Action m_forceTeamsCb = null!;

    /// <summary>What the present view follows from, beside the bank itself.</summary>
    (bool hasEnough, bool canAsk) m_basis;

    /// <summary>The player has used a spare life since they came here.</summary>
    public bool consumedVoucher { get; set; }

    static (bool hasEnough, bool canAsk) basis => (LivesManager.areEnough, TeamsManager.teamId != 0 && TeamsManager.CanAskForLives());

    /// <param name="moreLivesCallback">Shows the ways to more lives. Told whether a spare one was used.</param>
    /// <param name="forceTeamsCb">Turns to the page of the teams.</param>
    public void Init(Action<bool> moreLivesCallback, Action forceTeamsCb)
    {
        (m_moreLivesCallback, m_forceTeamsCb) = (moreLivesCallback, forceTeamsCb);
        RegisterButtons(OnButtonClicked);
    }

    public override void Show(Dictionary<string, object?>? param)
    {
        consumedVoucher = false;
        Refresh();
        LivesManager.OnVoucherAdded += OnVoucherAdded;
        TeamsManager.OnJoined += Refresh;
        TeamsManager.OnLeaved += Refresh;
    }

    public override void Hide()
    {
        LivesManager.OnVoucherAdded -= OnVoucherAdded;
        TeamsManager.OnJoined -= Refresh;
        TeamsManager.OnLeaved -= Refresh;
    }

    public override void Refresh()
    {
        m_basis = basis;
        var (hasEnough, canAsk) = m_basis;
        foreach (var element in m_elements)
            element.Destroy();
        m_elements.Clear();
        var vouchers = Profile.lives.vouchers;
        if (TeamsManager.teamId == 0)
            m_elements.Add(LivesBankJoinTeamElement.Create(m_buttonsContainer, m_forceTeamsCb).sceneObject);
        for (var i = 0; i < vouchers.Count; i++)
            m_elements.Add(LivesBankElement.Create(m_buttonsContainer, vouchers[i], i, OnVoucherSelected).sceneObject);
        var isEmpty = vouchers.Count == 0;
        m_bankScroll.sceneObject.SetActive(!isEmpty);
        m_livesFullContainer.SetActive(isEmpty && hasEnough);
        m_moreLivesButton.SetActive(!m_livesFullContainer.activeSelf);
        m_askLivesContainer.SetActive(isEmpty && !hasEnough && canAsk);
        m_noVouchersContainer.SetActive(isEmpty && !hasEnough && !canAsk);
        m_team.Refresh();
        TextLocalization.Show(m_vouchersAmountText, "livesBankPopupVouchersAmountText", vouchers.Count, LivesManager.MAX_VOUCHERS);
    }

    // Lives come back, unlimited ones end, and the team is asked, while the page is there.
    protected override void Update()
    {
        if (m_basis != basis)
            Refresh();
    }

    void OnButtonClicked(string name)
    {
        if (!IsInputEnabled())
            return;
        if (name is "AskLivesButton" or "ButtonJoin")
            m_forceTeamsCb();
        else if (name == "MoreLivesButton" && LivesManager.areEnough)
            m_toast.Play();
        else if (name == "MoreLivesButton")
            m_moreLivesCallback(consumedVoucher);
    }

    void OnVoucherSelected(int index)
    {
        consumedVoucher |= LivesManager.ConsumeVoucher(index);
        Refresh();
    }

    void OnVoucherAdded(LifeVoucher voucher) => Refresh();
}

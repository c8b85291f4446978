namespace Tumblebox;

/// <summary>A boost to take along into the next level. A tap chooses it; where there is none, the popup around it hears the tap.</summary>
public sealed class PreGameBoosterElement : Component
{
    public enum State { LOCKED, SELECTED, UNSELECTED, EMPTY, UNLIMITED }

    readonly DoubleClick m_doubleClick = new();
    [Part("this")] Button m_button = null!;
    [Part] SceneObject m_selected = null!;
    [Part] SceneObject m_add = null!;
    [Part] SceneObject m_amount = null!;
    [Part] Label m_amountText = null!;
    [Part] SceneObject m_chargedFanIcon = null!;
    [Part] SceneObject m_extraTimeIcon = null!;
    [Part] SceneObject m_superLightningIcon = null!;
    [Part] SceneObject m_locked = null!;
    [Part] Label m_lockedText = null!;
    [Part] SceneObject m_unlimited = null!;
    [Part] Label m_unlimitedText = null!;
    State m_state;

    /// <summary>As the tile shows it.</summary>
    (int count, bool isFree) m_owned;

    public PreGameBoost.Type type { get; set; }

    public bool isLocked => m_state == State.LOCKED;

    public bool interactable { set => m_button.interactable = value; }

    /// <summary>The player has none of it.</summary>
    public Action<PreGameBoost.Type>? emptyCallback { get; set; }

    /// <summary>It is free for a while, and taken along anyway.</summary>
    public Action<PreGameBoost.Type>? unlimitedCallback { get; set; }

    /// <summary>What the player owns of it.</summary>
    public ProfilePlayer.PreGameBoost profile => Profile.player[type];

    (int count, bool isFree) owned => (profile.count, OnlineTimeManager.utcNow < profile.unlimitedEndTime);

    public void Refresh()
    {
        m_chargedFanIcon.SetActive(type == PreGameBoost.Type.CHARGED_FAN);
        m_extraTimeIcon.SetActive(type == PreGameBoost.Type.EXTRA_TIME);
        m_superLightningIcon.SetActive(type == PreGameBoost.Type.SUPER_LIGHTNING);
        var unlockLevel = Config.GetValue($"game.preGameBoosts.{JSONUtils.EnumToKey(type)}.unlockLevel", 0);
        m_lockedText.text = StringManager.FormatString("preGamePopupLockedLevelFormat", unlockLevel) ?? "";
        m_owned = owned;
        m_amountText.text = $"{m_owned.count}";
        if (Profile.progress.level + 1 < unlockLevel)
            SetState(State.LOCKED);
        else if (m_owned.isFree)
            SetState(State.UNLIMITED);
        else if (m_owned.count < 1)
            SetState(State.EMPTY);
        else
            SetState(profile.selected ? State.SELECTED : State.UNSELECTED);
    }

    /// <summary>The popup around it listens to all its buttons: a tap here is for the tile alone.</summary>
    protected override void Start()
    {
        m_button.RemoveAllListeners();
        m_button.AddListener(OnButtonClicked);
        TimeLeft.Show(m_unlimitedText, () => profile.unlimitedEndTime - OnlineTimeManager.utcNow, TimeUtils.Form.SHORT);
        Refresh();
    }

    // Whoever takes a while to begin must not count on what has ended, nor buy what has come meanwhile.
    protected override void Update()
    {
        if (m_owned != owned)
            Refresh();
    }

    void SetState(State state)
    {
        m_state = state;
        m_locked.SetActive(state == State.LOCKED);
        m_selected.SetActive(state == State.SELECTED);
        m_add.SetActive(state == State.EMPTY);
        m_amount.SetActive(state is State.SELECTED or State.UNSELECTED);
        m_unlimited.SetActive(state == State.UNLIMITED);
    }

    void OnButtonClicked()
    {
        switch (m_state)
        {
            case State.SELECTED or State.UNSELECTED when !m_doubleClick.IsSecondHalf(name):
                profile.selected = m_state == State.UNSELECTED;
                SetState(profile.selected ? State.SELECTED : State.UNSELECTED);
                break;
            case State.EMPTY:
                emptyCallback?.Invoke(type);
                break;
            case State.UNLIMITED:
                unlimitedCallback?.Invoke(type);
                break;
        }
    }
}

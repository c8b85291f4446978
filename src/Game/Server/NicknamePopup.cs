namespace Tumblebox;

/// <summary>The name by which others know the player. The face beside it is what they will see, and changes with every letter.</summary>
public sealed class NicknamePopup : Popup
{
    const int MIN_NICKNAME_LENGTH = 3;
    const int MAX_NICKNAME_LENGTH = 32;
    const int LAST_PLAYER = 999999;
    const string CONFIRM_BUTTON = "ButtonConfirm";

    [Part] TextField m_nicknameInput = null!;
    [Part] SceneObject m_buttonConfirm = null!;
    [Part] SceneObject m_buttonConfirmDisabled = null!;
    [Part] Toast m_inappropriateMessage = null!;
    [Part] PlayerFace m_face = null!;

    bool isLongEnough => m_nicknameInput.text.Trim().Length is >= MIN_NICKNAME_LENGTH and <= MAX_NICKNAME_LENGTH;

    /// <summary>For where others will see the player's name: whoever has none yet is asked for it first.</summary>
    public static void AskFirst(Action goOn, bool isNeeded = true)
    {
        if (!isNeeded || HasName())
            goOn();
        else
            PopupManager.Show("nickname", IfWanted(() =>
            {
                if (HasName())
                    goOn();
            }));

        static bool HasName() => !ServerManager.IsNullEmptyOrNullText(Profile.server.nickname);
    }

    protected override void OnInit()
    {
        m_nicknameInput.characterLimit = MAX_NICKNAME_LENGTH;
        m_nicknameInput.OnChanged += _ =>
        {
            // What the player has typed is no proposal any more.
            m_nicknameInput.selectsAll = false;
            Refresh();
        };
        m_nicknameInput.OnSubmitted += _ => OnClick(CONFIRM_BUTTON);
    }

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        // A message may have lain over what was typed.
        if (!isUncovered)
        {
            m_nicknameInput.text = GetProposal();
            // Nobody wants to keep a proposal, or to delete it letter by letter.
            m_nicknameInput.selectsAll = ServerManager.IsNullEmptyOrNullText(Profile.server.nickname);
        }
        m_nicknameInput.Focus();
        Refresh();
    }

    protected override void OnUpdate() => CloseOnEscape();

    protected override void OnButtonClicked(string name)
    {
        if (name == CLOSE_BUTTON)
            Close(true);
        else if (name == CONFIRM_BUTTON && isLongEnough)
            Confirm(m_nicknameInput.text.Trim());
    }

    static string GetProposal()
    {
        if (!ServerManager.IsNullEmptyOrNullText(Profile.server.nickname))
            return Profile.server.nickname;
        return Profile.starTournament.nickname.Length > 0 ? Profile.starTournament.nickname
            : StringManager.FormatString("nicknamePopupDefaultName", $"{Rng.Range(1, LAST_PLAYER):D6}") ?? "";
    }

    void Refresh()
    {
        m_buttonConfirm.SetActive(isLongEnough);
        m_buttonConfirmDisabled.SetActive(!isLongEnough);
        m_face.Show(m_nicknameInput.text.Trim());
    }

    void Confirm(string nickname)
    {
        if (!Censorship.instance.IsValidText(nickname))
        {
            Refuse();
            return;
        }
        BusyOverlay.Show();
        ServerManager.UpdateNickName(nickname, code =>
        {
            BusyOverlay.Hide();
            OnAnswered(nickname, code);
        });
    }

    void OnAnswered(string nickname, int code)
    {
        switch (code)
        {
            case ServerManager.ACCEPTED_RESPONSE_CLIENT:
                Profile.server.nickname = nickname;
                Profile.Save();
                Close(false);
                break;
            case ServerManager.NICKNAME_INAPPROPRIATE_TXT:
                Refuse();
                break;
            default:
                ServerResponse.ShowOops();
                break;
        }
    }

    void Refuse()
    {
        m_inappropriateMessage.Play();
        m_nicknameInput.Focus();
    }
}

namespace Tumblebox;

/// <summary>Where one types what the team is to read.</summary>
public sealed class TeamsChatSendMessagePopup : Popup
{
    const string SEND_BUTTON = "SendButton";

    [Part] TextField m_textInput = null!;
    [Part] Toast m_inappropriateMessage = null!;

    protected override void OnInit() => m_textInput.OnSubmitted += _ => OnClick(SEND_BUTTON);

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        // A message may have lain over what was typed.
        if (!isUncovered)
            m_textInput.text = "";
        m_textInput.Focus();
    }

    protected override void OnUpdate() => CloseOnEscape();

    protected override void OnButtonClicked(string name)
    {
        if (name != SEND_BUTTON)
            Close(true);
        else if (!string.IsNullOrWhiteSpace(m_textInput.text))
            Send(m_textInput.text.Trim());
    }

    void Send(string text)
    {
        if (!Censorship.instance.IsValidText(text, allowEmoji: true))
        {
            Refuse();
            return;
        }
        BusyOverlay.Show();
        TeamsManager.TeamChatPost(code =>
        {
            BusyOverlay.Hide();
            OnAnswered(text, code);
        }, text);
    }

    void OnAnswered(string text, int code)
    {
        switch (code)
        {
            case ServerManager.ACCEPTED_RESPONSE_CLIENT:
                TeamsManager.ReportActivity("chat", TeamsManager.myTeamDetails);
                Close(false, "text", text);
                break;
            case ServerManager.TEXT_INAPPROPRIATE_TXT:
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
        m_textInput.Focus();
    }
}

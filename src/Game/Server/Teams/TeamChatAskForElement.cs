namespace Tumblebox;

/// <summary>Somebody needs lives: each that the team gives fills a heart.</summary>
public sealed class TeamChatAskForElement : TeamChatElement
{
    // Right of the title. Who asks has no button there, and their name may be long.
    const float BUTTON_ROOM = 300;
    const float EDGE = 40;

    int m_received;

    [Part("this")] Animator m_animator = null!;
    [Part] Label m_titleText = null!;
    [Part] Label m_amountText = null!;
    [Part] Button m_helpButton = null!;
    [Part] Button m_helpDisabledButton = null!;
    [Part] Picture m_progressFill = null!;
    [Part] PlayerFace m_face = null!;
    [Part] InfoMessage m_infoMessage = null!;

    protected override void Refresh(bool isOther)
    {
        var ask = entry.ask!;
        m_titleText.text = StringManager.FormatString("teamChatAskForTitle", entry.nick) ?? "";
        m_titleText.rectTransform.offsetMax = m_titleText.rectTransform.offsetMax with { X = entry.isMine ? -EDGE : -BUTTON_ROOM };
        m_amountText.text = $"{Math.Min(ask.received, ask.desired)}/{ask.desired}";
        m_progressFill.fillAmount = ask.desired > 0 ? Math.Clamp((float)ask.received / ask.desired, 0, 1) : 1;
        m_face.Show(entry.nick);
        var canHelp = ask.received < ask.desired && ask.can_response;
        m_helpButton.sceneObject.SetActive(!entry.isMine && canHelp);
        m_helpDisabledButton.sceneObject.SetActive(!entry.isMine && !canHelp);
        if (isOther)
            m_infoMessage.Hide();
        else if (ask.received > m_received)
            m_animator.Play("Given");
        m_received = ask.received;
    }

    protected override void Wake()
    {
        m_helpButton.AddListener(() => list.Help(entry, m_helpButton.transform.position));
        m_helpDisabledButton.AddListener(() =>
        {
            m_infoMessage.ChooseText(InfoMessage.ETextTypes.ALREADY_HELPED);
            m_infoMessage.Play();
        });
    }
}

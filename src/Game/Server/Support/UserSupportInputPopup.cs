namespace Tumblebox;

/// <summary>Where one types what support has sent.</summary>
public sealed class UserSupportInputPopup : Popup
{
    const string REDEEM_BUTTON = "RedeemButton";

    [Part] TextField m_supportCodeInput = null!;

    protected override void OnInit() => m_supportCodeInput.OnSubmitted += _ => OnClick(REDEEM_BUTTON);

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        m_supportCodeInput.text = GetParam(param, "code", m_supportCodeInput.text);
        m_supportCodeInput.Focus();
    }

    protected override void OnUpdate() => CloseOnEscape();

    protected override void OnButtonClicked(string name)
    {
        if (name == REDEEM_BUTTON)
            Redeem();
        else
            Close(true);
    }

    void Redeem()
    {
        if (!DebugMainPopup.SubmitUnlockCode(m_supportCodeInput.text, null))
        {
            ShowFeedback("userSupportFeedbackPopupTextError");
            return;
        }
        m_supportCodeInput.text = "";
        Close(true);
        ShowFeedback("userSupportFeedbackPopupTextSuccess");
    }

    void ShowFeedback(string body) => PopupManager.Show("userSupportFeedback", null, new()
    {
        ["title"] = StringManager.GetString("userSupportFeedbackPopupTitle"),
        ["body"] = StringManager.GetString(body),
        ["confirm"] = StringManager.GetString("userSupportFeedbackPopupOK"),
        ["cancel"] = "",
        ["code"] = m_supportCodeInput.text,
    });
}

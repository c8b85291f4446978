namespace Tumblebox;

/// <summary>A team mate's words. A tap on them offers to put them away.</summary>
public sealed class TeamChatMessageElement : TeamChatSaidElement
{
    /// <summary>How much of the line may be out of sight while its options are open.</summary>
    const float NARROWING_VALUE = 50;

    [Part] Label m_memberNameText = null!;
    [Part] Button m_messageBackground = null!;
    [Part] SceneObject m_actionOptions = null!;
    [Part] Button m_removeButton = null!;

    protected override Label nameText => m_memberNameText;

    public void HideActionOptions() => m_actionOptions.SetActive(false);

    protected override void Refresh(bool isOther)
    {
        base.Refresh(isOther);
        if (isOther)
            HideActionOptions();
    }

    protected override void Wake()
    {
        m_messageBackground.AddListener(() =>
        {
            m_actionOptions.SetActive(!m_actionOptions.activeSelf);
            if (m_actionOptions.activeSelf)
                list.HideOtherOptions(this);
        });
        m_removeButton.AddListener(AskToRemove);
    }

    protected override void Update()
    {
        base.Update();
        if (!m_actionOptions.activeSelf)
            return;
        var (row, view) = (Utils.GetWorldSpaceRect(rectTransform), Utils.GetWorldSpaceRect(list.rectTransform));
        if (row.yMin + NARROWING_VALUE < view.yMin || row.yMax - NARROWING_VALUE > view.yMax)
            HideActionOptions();
    }

    void AskToRemove()
    {
        var message = entry;
        PopupManager.Show("teamsSureRemoveMessage", (canceled, _) =>
        {
            HideActionOptions();
            if (!canceled)
                list.Remove(message);
        }, "req_id", message.req_id);
    }
}

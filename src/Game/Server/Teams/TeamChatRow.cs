namespace Tumblebox;

/// <summary>A row of the chat, which can be any kind of line.</summary>
public sealed class TeamChatRow : Component
{
    /// <summary>Between two lines.</summary>
    const float GAP = 20;

    [Part] TeamChatInfoElement m_info = null!;
    [Part] TeamChatMessageElement m_message = null!;
    [Part] TeamChatMyMessageElement m_myMessage = null!;
    [Part] TeamChatAskForElement m_askFor = null!;

    internal void Show(TeamChatLine line, TeamChatList list)
    {
        var entry = line.entry;
        TeamChatElement element = entry.isNotice ? m_info : entry.ask != null ? m_askFor : entry.isMine ? m_myMessage : m_message;
        m_info.sceneObject.SetActive(element == m_info);
        m_message.sceneObject.SetActive(element == m_message);
        m_myMessage.sceneObject.SetActive(element == m_myMessage);
        m_askFor.sceneObject.SetActive(element == m_askFor);
        element.Show(entry, list);
        element.transform.localScale = new(line.presence);
        rectTransform.size = rectTransform.size with { Y = (element.height + GAP) * line.presence };
    }
}

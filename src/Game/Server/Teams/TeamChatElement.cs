namespace Tumblebox;

/// <summary>One kind of line in the chat.</summary>
public abstract class TeamChatElement : Component
{
    TeamChatReadEntryResponse? m_entry;
    TeamChatList m_list = null!;

    protected TeamChatReadEntryResponse entry => m_entry!;
    protected TeamChatList list => m_list;

    public virtual float height => rectTransform.rect.height;

    public void Show(TeamChatReadEntryResponse entry, TeamChatList list)
    {
        var isOther = entry != m_entry;
        (m_entry, m_list) = (entry, list);
        Refresh(isOther);
    }

    /// <param name="isOther">Before, the row showed another line.</param>
    protected abstract void Refresh(bool isOther);

    protected override void Enable() => StringManager.OnLanguageChanged += OnLanguageChanged;
    protected override void Disable() => StringManager.OnLanguageChanged -= OnLanguageChanged;

    void OnLanguageChanged(string id) => Refresh(false);
}

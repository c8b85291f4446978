namespace Tumblebox;

/// <summary>Who came to the team, and who left it.</summary>
public sealed class TeamChatInfoElement : TeamChatElement
{
    /// <summary>The server writes it behind the member's name.</summary>
    const string REMOVED = " was removed due to inactivity";

    [Part] Label m_text = null!;

    protected override void Refresh(bool isOther) => m_text.text = entry.text switch
    {
        "join" => Format("teamChatJoinedToTeam", entry.nick),
        "left" => Format("teamChatLeavedToTeam", entry.nick),
        var text when text.EndsWith(REMOVED, StringComparison.Ordinal) => Format("teamChatRemovedDueToInactivity", text[..^REMOVED.Length]),
        var text => text,
    };

    static string Format(string stringID, string nick) => StringManager.FormatString(stringID, nick) ?? "";
}

namespace Tumblebox;

/// <summary>The player's own words.</summary>
public sealed class TeamChatMyMessageElement : TeamChatSaidElement
{
    [Part] Label m_myNameText = null!;

    protected override Label nameText => m_myNameText;
}

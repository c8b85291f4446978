namespace Tumblebox;

public sealed class TeamChestListElement : TeamMemberRow;

namespace Tumblebox.Services;

/// <summary>The people who help players. They have not written.</summary>
public static class SupportDesk
{
    public static int unreadMessages => 0;
}

namespace Tumblebox.Services;

/// <summary>What a phone shows of a game that is not running. None are kept.</summary>
public static class Reminders
{
    public static bool isAvailable => false;
}

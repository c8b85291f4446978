namespace Tumblebox.Services;

/// <summary>Hands a text or a picture to another program of the player's choice. A desktop has no such thing.</summary>
public static class ShareSheet
{
    public static bool isAvailable => false;
}

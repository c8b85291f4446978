namespace Tumblebox.Services;

/// <summary>The keys that a phone shows when there is something to type. A desktop has real ones.</summary>
public static class ScreenKeyboard
{
    public static bool isSupported => false;
}

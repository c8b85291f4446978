namespace Tumblebox;

public static partial class Utils
{
    /// <summary>What the display shows without uneven steps, and no more than a game of this kind needs.</summary>
    public static int GetOptimizedTargetFrameRate()
    {
        var rate = (int)MathF.Round(Display.refreshRate);
        return rate > 0 && rate % 60 != 0 && rate % 90 == 0 ? 90 : 60;
    }

    /// <summary>Shows a page in the player's own browser. Whoever has none is told so, in the next frame: the window that was asked may close first.</summary>
    /// <returns>Whether it was opened.</returns>
    public static bool OpenPage(string address)
    {
        var isOpened = App.OpenAddress(address);
        if (!isOpened)
            MainThreadDispatcher.Invoke(static () => ServerResponse.Show("serverTitleMessageOops", "pageNotOpenedBody"), runImmediately: false);
        return isOpened;
    }

    /// <summary>Begins a mail in the player's own mail program.</summary>
    public static void SendEmail(string to, string subject, string? body = null)
    {
        var address = $"mailto:{to}?subject={Uri.EscapeDataString(subject)}";
        App.OpenAddress(string.IsNullOrEmpty(body) ? address : $"{address}&body={Uri.EscapeDataString(body)}");
    }

    /// <summary>0 where there is no Android.</summary>
    public static int GetDeviceAndroidAPILevel() => 0;

    /// <summary>Shows one of the player's own files in the program that the system has for it.</summary>
    public static void OpenFile(string path) => App.OpenOwnFile(path);

    /// <summary>See <see cref="OpenFile"/>.</summary>
    public static void OpenFolder(string path) => App.OpenOwnFile(path);
}

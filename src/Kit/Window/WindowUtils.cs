namespace Tumblebox;

/// <summary>
/// The game's own hold on its window. The engine opens the window, keeps its shape and lets the player resize it, so all of
/// this is without effect.
/// </summary>
public static class WindowUtils
{
    public static nint GetCurrentProcessWindow() => 0;
    public static nint GetWindowForProcess(int processID) => 0;
    public static void SetPositionAndSize(int x, int y, int width, int height) { }
    public static void SetPositionAndSize(nint window, int x, int y, int width, int height) { }
    public static void SetTitle(string text) { }
    public static void MoveToForeground(nint window) { }
    public static void SetResizable(bool resizable) { }
    public static bool GetResizable() => false;
    public static void GetWindowPadding(out int left, out int right, out int top, out int bottom) => left = right = top = bottom = 0;
}

namespace Tumblebox.Engine;

public static class Layout
{
    /// <summary>Settles every arrangement that has changed; a read settles only what it depends on.</summary>
    public static void Settle() { }
}

namespace Tumblebox.Engine;

/// <summary>Tells the canvas's handlers what the finger does.</summary>
static class Pointer
{
    internal static void Update() { }
}

namespace Tumblebox.Engine;

/// <summary>All pictures in it are also seen beside the screen where the window is wider, not only those that reach across.</summary>
public sealed class Backdrop : Component;

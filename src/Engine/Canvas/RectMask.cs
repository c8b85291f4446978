namespace Tumblebox.Engine;

/// <summary>What hangs below is only seen, and only touched, inside this rectangle.</summary>
public sealed class RectMask : Component;

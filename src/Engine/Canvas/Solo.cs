namespace Tumblebox.Engine;

/// <summary>There is only one of what is in it: beside the screen nothing of it is seen, however wide it is.</summary>
public sealed class Solo : Component;

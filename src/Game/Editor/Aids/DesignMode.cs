namespace Tumblebox;

/// <summary>Marks a scene that was set up to look at things, not to play.</summary>
public sealed class DesignMode : Component;

namespace Tumblebox.Engine;

/// <summary>Of its toggles one is on; all may be off only if that is allowed.</summary>
public sealed class ToggleGroup : Component
{
    public bool canBeAllOff { get; set; }
}

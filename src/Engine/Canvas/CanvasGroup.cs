namespace Tumblebox.Engine;

/// <summary>Fades everything below it, and can take it away from the player's finger.</summary>
public sealed class CanvasGroup : Component
{
    public float alpha { get; set; } = 1;

    /// <summary>Buttons below can be used.</summary>
    public bool interactable { get; set; } = true;

    /// <summary>What is below catches touches; otherwise they go through.</summary>
    public bool catchesTouches { get; set; } = true;
}

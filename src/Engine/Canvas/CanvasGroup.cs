namespace Tumblebox.Engine;

/// <summary>Fades everything below it, and can take it away from the player's finger.</summary>
public sealed class CanvasGroup : Component
{
    public float alpha { get; set; } = 1;

    /// <summary>Buttons below can be used.</summary>
    public bool interactable { get; set; } = true;

    /// <summary>What is below catches touches; otherwise they go through.</summary>
    public bool catchesTouches { get; set; } = true;

    /// <summary>Whether all groups above let something be used.</summary>
    public static bool AllowsUse(Transform transform) => AllAbove(transform, static group => group.interactable);

    internal static bool LetTouch(Transform transform) => AllAbove(transform, static group => group.catchesTouches);

    static bool AllAbove(Transform transform, Predicate<CanvasGroup> allows)
    {
        for (var t = transform; !ReferenceEquals(t, null); t = t.m_parent)
        {
            var group = t.sceneObject.Get<CanvasGroup>();
            if (group != null && group.enabled && !allows(group))
                return false;
        }
        return true;
    }
}

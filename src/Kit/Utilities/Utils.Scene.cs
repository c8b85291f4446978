using System.Reflection;

namespace Tumblebox;

/// <summary>Finding objects by name, inactive ones too; a path such as "Panel/Button" takes the first "Panel" and no other.</summary>
public static partial class Utils
{
    public static Transform? FindTransform(Transform? root, string name, bool ignoreCase = false)
    {
        if (root == null || string.IsNullOrEmpty(name))
            return null;
        var names = name.Split('/');
        var found = FindBelow(root, names[0], ignoreCase);
        for (var i = 1; i < names.Length && found != null; i++)
            found = found.children.FirstOrDefault(child => child != null && Matches(child, names[i], ignoreCase));
        return found;
    }

    /// <summary>Looks through the active scene.</summary>
    public static Transform? FindTransform(string name, bool ignoreCase = false) =>
        Scene.active.roots.Select(root => FindTransform(root.transform, name, ignoreCase)).FirstOrDefault(found => found != null);

    public static SceneObject? FindSceneObject(Transform? root, string name, bool ignoreCase = false) => GetSceneObject(FindTransform(root, name, ignoreCase));

    /// <summary>Looks through the active scene.</summary>
    public static SceneObject? FindSceneObject(string name, bool ignoreCase = false) => GetSceneObject(FindTransform(name, ignoreCase));

    /// <summary>All of a name, the root among them; null without a root.</summary>
    public static SceneObject[]? FindSceneObjects(Transform? root, string name, bool ignoreCase = false) =>
        root == null ? null : [.. InHierarchy(root).Where(t => Matches(t, name, ignoreCase)).Select(t => t.sceneObject)];

    /// <summary>The first of a name at or below <paramref name="currentRoot"/> that is not <paramref name="originalRoot"/>.</summary>
    public static Transform? FindTransformIgnoreParent(Transform originalRoot, Transform currentRoot, string name, bool ignoreCase = false) =>
        currentRoot.name == name && currentRoot != originalRoot
            ? currentRoot
            : InHierarchy(currentRoot).FirstOrDefault(t => t != originalRoot && Matches(t, name, ignoreCase));

    /// <summary>Leaves the field alone when there is no such object. Without a parent the active scene is searched.</summary>
    public static void BindComponent<T>(ref T component, string name, Transform? parent = null) where T : class
    {
        var found = parent == null ? FindSceneObject(name) : FindSceneObject(parent, name);
        if (found != null)
            component = found.Get<T>()!;
    }

    public static void BindSceneObject(ref SceneObject obj, string name, Transform? parent = null) =>
        obj = (parent == null ? FindSceneObject(name) : FindSceneObject(parent, name))!;

    public static void BindTransform(ref Transform trans, string name, Transform? parent = null) =>
        trans = (parent == null ? FindTransform(name) : FindTransform(parent, name))!;

    /// <summary>Null when there is no such component at all, whatever its tag.</summary>
    public static T[]? FindComponentsInChildrenWithTag<T>(SceneObject parent, string tag, bool forceActive = false) where T : Component
    {
        ArgumentNullException.ThrowIfNull(parent);
        if (string.IsNullOrEmpty(tag))
            throw new ArgumentNullException(nameof(tag));
        var all = parent.GetAllInChildren<T>(forceActive);
        return all.Count == 0 ? null : [.. all.Where(component => component.sceneObject.tag == tag)];
    }

    /// <summary>The names of all objects above and of this one, with "/" between them.</summary>
    public static string GetTransformPath(Transform transform) =>
        transform.parent == null ? transform.name : $"{GetTransformPath(transform.parent)}/{transform.name}";

    /// <summary>Of the object and of everything below it.</summary>
    public static void SetLayer(Transform? root, int layer)
    {
        if (root == null)
            return;
        foreach (var transform in InHierarchy(root))
            transform.sceneObject.layer = layer;
    }

    public static void SetLayer(Transform? root, string layerName)
    {
        if (root != null && !string.IsNullOrEmpty(layerName))
            SetLayer(root, Layers.Get(layerName));
    }

    /// <summary>Gives a component everything that its class itself declares, as another of the same class has it; null when the classes differ.</summary>
    public static T? GetCopyOf<T>(T comp, T other) where T : Component
    {
        const BindingFlags DECLARED = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var type = comp.GetType();
        if (type != other.GetType())
            return null;
        // Setters first: they pass on what is new to them, to the class below for one.
        foreach (var property in type.GetProperties(DECLARED).Where(p => p is { CanRead: true, CanWrite: true }))
        {
            try
            {
                property.SetValue(comp, property.GetValue(other));
            }
            catch (TargetInvocationException)
            {
                // What doesn't let itself be copied stays as it is.
            }
        }
        foreach (var field in type.GetFields(DECLARED))
            field.SetValue(comp, field.GetValue(other));
        return comp;
    }

    public static T AddComponent<T>(SceneObject go, T toAdd) where T : Component, new() => GetCopyOf(go.Add<T>(), toAdd)!;

    public static void ResetAllTriggers(Animator animator)
    {
        foreach (var trigger in animator.triggers)
            animator.ResetTrigger(trigger);
    }

    public static float GetAnimationDuration(Animator animator, string animName) => animator.Length(animName);

    /// <summary>The space that a rectangle takes on the screen.</summary>
    public static Rect GetWorldSpaceRect(RectTransform rt)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        rt.GetCorners(corners);
        var (topLeft, bottomRight) = (corners[1], corners[3]);
        return Rect.FromCorners(new(topLeft.X, bottomRight.Y), new(bottomRight.X, topLeft.Y));
    }

    public static void SetAlpha(Graphic? graphic, float alpha)
    {
        if (graphic != null)
            graphic.color = graphic.color with { a = Maths.Clamp01(alpha) };
    }

    /// <param name="alpha">0 to 255.</param>
    public static void SetAlpha(Graphic? graphic, int alpha) => SetAlpha(graphic, alpha / 255f);

    static Transform? FindBelow(Transform root, string name, bool ignoreCase) =>
        root.name == name ? root : InHierarchy(root).FirstOrDefault(t => Matches(t, name, ignoreCase));

    static IEnumerable<Transform> InHierarchy(Transform root)
    {
        yield return root;
        foreach (var child in root.children)
        {
            if (child == null)
                continue;
            foreach (var transform in InHierarchy(child))
                yield return transform;
        }
    }

    static bool Matches(Transform transform, string name, bool ignoreCase) =>
        transform.name == name || ignoreCase && transform.name.ToLowerInvariant() == name.ToLowerInvariant();

    static SceneObject? GetSceneObject(Transform? transform) => transform == null ? null : transform.sceneObject;
}

namespace Tumblebox.Engine;

/// <summary>An object as files describe it: what it takes from styles and other templates is already in it.</summary>
sealed class ObjectNode
{
    internal string name = "";

    /// <summary>What the object will be called in place of the name that its style knows it by.</summary>
    internal string? newName;

    /// <summary>It came with a style or another template, so an element of the same name changes it in place of adding one.</summary>
    internal bool isInherited;

    /// <summary>An element has changed it: another one of the same name means another object.</summary>
    internal bool isChanged;

    /// <summary>Its rectangle or pose, activity, tag and layer.</summary>
    internal TemplateTexts place;
    internal readonly List<ComponentNode> components = [];
    internal readonly List<ObjectNode> children = [];

    internal ObjectNode CopyToInherit()
    {
        var copy = new ObjectNode { name = name, newName = newName };
        copy.Inherit(this);
        return copy;
    }

    /// <summary>Takes over everything of another one but its name; what is already said here stays.</summary>
    internal void Inherit(ObjectNode other)
    {
        place.Inherit(ref other.place);
        components.EnsureCapacity(components.Count + other.components.Count);
        foreach (var component in other.components)
            components.Add(component.CopyToInherit());
        foreach (var child in other.children)
        {
            var copy = child.CopyToInherit();
            copy.isInherited = true;
            children.Add(copy);
        }
    }

    /// <summary>The first object of a name below this one, or under a path of names.</summary>
    /// <param name="onlyInherited">Of those that came with it; what was added beside them has insides of its own.</param>
    internal ObjectNode? Find(string path, bool onlyInherited = false)
    {
        var slash = path.IndexOf('/');
        var first = slash < 0 ? path : path[..slash];
        foreach (var child in children)
        {
            if (onlyInherited && !child.isInherited)
                continue;
            if ((child.name == first || child.newName == first) && !(onlyInherited && child.isChanged))
            {
                var found = slash < 0 ? child : child.Find(path[(slash + 1)..], onlyInherited);
                if (found != null)
                    return found;
            }
            if (child.Find(path, onlyInherited) is { } deeper)
                return deeper;
        }
        return null;
    }
}

sealed class ComponentNode(Type type, TemplateText origin)
{
    internal readonly Type type = type;

    /// <summary>The element that asked for it last.</summary>
    internal TemplateText origin = origin;
    internal TemplateTexts values;
    internal bool isInherited;

    internal ComponentNode CopyToInherit()
    {
        var copy = new ComponentNode(type, origin) { isInherited = true };
        copy.values.Inherit(ref values);
        return copy;
    }
}

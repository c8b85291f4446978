/*
 * Finds the fields of a component class that carry a PartAttribute and wraps each one as a
 * property set by reflection. FindAll climbs from the class to Component and keeps the result per
 * class, so the search runs once for each.
 */
using System.Reflection;

namespace Tumblebox.Engine;

/// <summary>A field that a template fills with one of its own parts.</summary>
sealed class ComponentPart(FieldInfo field, PartAttribute attribute) : ComponentProperty(field.Name, field.FieldType)
{
    static Dictionary<Type, ComponentPart[]>? m_known;

    internal string path { get; } = attribute.GetPath(field);
    /// <summary>
    /// Read from the field's nullable annotation; a field compiled without such annotations counts
    /// as required.
    /// </summary>
    internal bool isOptional { get; } = new NullabilityInfoContext().Create(field).WriteState == NullabilityState.Nullable;

    internal override void Set(Component component, object? value) => field.SetValue(component, value);

    /// <summary>Those of a class and of the classes that it builds on.</summary>
    internal static ComponentPart[] FindAll(Type owner)
    {
        // The loop visits each base class itself. Without DeclaredOnly, inherited public and
        // protected fields would be found twice.
        const BindingFlags OWN = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        m_known ??= [];
        if (m_known.TryGetValue(owner, out var parts))
            return parts;
        var found = new List<ComponentPart>();
        for (var type = owner; type != null && type != typeof(Component); type = type.BaseType)
        {
            found.AddRange(from field in type.GetFields(OWN)
                           let attribute = field.GetCustomAttribute<PartAttribute>()
                           where attribute != null
                           select new ComponentPart(field, attribute));
        }
        return m_known[owner] = [.. found];
    }
}

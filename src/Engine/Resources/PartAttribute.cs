using System.Reflection;

namespace Tumblebox.Engine;

/// <summary>
/// A part of the template that a component works with: an object below it, or a component of that. It is there before the component wakes,
/// and found by the field's own name (m_titleText is "TitleText") unless another name or path is given; "this" is the component's own
/// object. One that may be missing is nullable, any other is a fault of the template. An array takes all that have the name and a number.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class PartAttribute(string? name = null) : Attribute
{
    const string FIELD_PREFIX = "m_";

    internal string GetPath(FieldInfo field) =>
        name ?? char.ToUpperInvariant(field.Name[FIELD_PREFIX.Length]) + field.Name[(FIELD_PREFIX.Length + 1)..];
}

namespace Tumblebox.Engine;

/// <summary>When a component's hooks run within their stage: lower numbers first, 0 when not given.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class OrderAttribute(int order) : Attribute
{
    public int order { get; } = order;
}

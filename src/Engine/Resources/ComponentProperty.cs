using System.Reflection;

namespace Tumblebox.Engine;

/// <summary>A public property of a component that data can set, through a delegate: templates are copied by the hundred.</summary>
abstract class ComponentProperty(PropertyInfo info)
{
    static Dictionary<(Type, string), ComponentProperty?>? m_known;

    internal string name { get; } = info.Name;
    internal Type type { get; } = info.PropertyType;

    internal abstract void Set(Component component, object? value);

    internal static ComponentProperty? Find(Type owner, string name)
    {
        m_known ??= [];
        if (m_known.TryGetValue((owner, name), out var property))
            return property;
        var info = owner.GetProperty(name, BindingFlags.Instance | BindingFlags.Public);
        if (info?.SetMethod is { IsPublic: true })
            property = (ComponentProperty)Activator.CreateInstance(typeof(Of<,>).MakeGenericType(info.DeclaringType!, info.PropertyType), info)!;
        m_known.Add((owner, name), property);
        return property;
    }

    sealed class Of<TOwner, TValue>(PropertyInfo info) : ComponentProperty(info) where TOwner : Component
    {
        readonly Action<TOwner, TValue> m_set = info.SetMethod!.CreateDelegate<Action<TOwner, TValue>>();

        internal override void Set(Component component, object? value) => m_set((TOwner)component, (TValue)value!);
    }
}

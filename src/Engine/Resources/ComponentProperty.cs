/*
 * Finds a public property of a component class by name and wraps its setter in a delegate. Find
 * pays for the reflection once per class and name; afterwards a Set costs two casts and a delegate
 * call.
 */
using System.Reflection;

namespace Tumblebox.Engine;

/// <summary>What a template sets on a component: public properties through a delegate, since templates are copied by the hundred.</summary>
abstract class ComponentProperty(string name, Type type)
{
    static Dictionary<(Type, string), ComponentProperty?>? m_known;

    internal string name { get; } = name;
    internal Type type { get; } = type;

    internal abstract void Set(Component component, object? value);

    internal static ComponentProperty? Find(Type owner, string name)
    {
        m_known ??= [];
        if (m_known.TryGetValue((owner, name), out var property))
            return property;
        var info = owner.GetProperty(name, BindingFlags.Instance | BindingFlags.Public);
        if (info?.SetMethod is { IsPublic: true })
            property = (ComponentProperty)Activator.CreateInstance(typeof(Of<,>).MakeGenericType(info.DeclaringType!, info.PropertyType), info)!;
        // A name that isn't found, or has no public setter, is remembered as null, so it isn't
        // searched for again.
        m_known.Add((owner, name), property);
        return property;
    }

    sealed class Of<TOwner, TValue>(PropertyInfo info) : ComponentProperty(info.Name, info.PropertyType) where TOwner : Component
    {
        readonly Action<TOwner, TValue> m_set = info.SetMethod!.CreateDelegate<Action<TOwner, TValue>>();

        /// <summary>
        /// A value of the wrong type throws here, as does null for a non-nullable value type;
        /// ObjectPlan.Fill catches and logs it.
        /// </summary>
        internal override void Set(Component component, object? value) => m_set((TOwner)component, (TValue)value!);
    }
}

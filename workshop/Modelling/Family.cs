using System.Reflection;

namespace Tumblebox.Workshop;

/// <summary>Toys that belong together and share a tag. Every method without arguments that returns a toy is one of them.</summary>
abstract class Family
{
    /// <summary>By what level files ask for any toy of the family.</summary>
    public abstract string tag { get; }

    /// <summary>All toys by id; the id is the method's name with a small first letter.</summary>
    public virtual IEnumerable<(string id, Toy toy)> toys =>
        from method in GetType().GetMethods(BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public | BindingFlags.DeclaredOnly)
        where method.ReturnType == typeof(Toy) && method.GetParameters().Length == 0
        select (char.ToLowerInvariant(method.Name[0]) + method.Name[1..], (Toy)method.Invoke(this, null)!);
}

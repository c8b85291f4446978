using System.Reflection;

namespace Tumblebox.Engine;

/// <summary>
/// Gives every writable static field of the game its default value, so that a second game in the same process finds
/// everything as new. That is why no such field has an initialiser: it would not run again.
/// </summary>
static class StaticState
{
    internal static void Reset()
    {
        foreach (var field in AppDomain.CurrentDomain.GetAssemblies().Where(IsOurs).SelectMany(FindFields))
            field.SetValue(null, null);
    }

    internal static bool IsOurs(Assembly assembly) => assembly.GetName().Name is "Tumblebox.Engine" or "Tumblebox.Services" or "Tumblebox.Kit" or "Tumblebox.Board" or "Tumblebox.Game";

    internal static IEnumerable<FieldInfo> FindFields(Assembly assembly) =>
        from type in assembly.GetTypes()
        where !type.ContainsGenericParameters
        from field in type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
        where !field.IsInitOnly && !field.IsLiteral
        select field;
}

/*
 * Finds component classes by their short names in a table built from the loaded assemblies. A name
 * that is missing from the table leads to a rebuild only if the number of loaded assemblies has
 * changed since the last one.
 */
using System.Reflection;

namespace Tumblebox.Engine;

/// <summary>The components that data can name: all public ones of the programs built on the engine.</summary>
static class ComponentTypes
{
    const string OURS = "Tumblebox.";

    static Dictionary<string, Type>? m_types;
    static int m_assemblyCount;

    internal static Type? Find(string name)
    {
        if (m_types != null && m_types.TryGetValue(name, out var type))
            return type;
        // More of the program may have been loaded since the last look.
        var assemblies = AppDomain.CurrentDomain.GetAssemblies();
        if (assemblies.Length == m_assemblyCount)
            return null;
        // The runtime loads an assembly only when it is first needed, so one that is merely
        // referred to would be missing from the list.
        foreach (var reference in assemblies.SelectMany(a => a.GetReferencedAssemblies()).Where(r => r.Name!.StartsWith(OURS, StringComparison.Ordinal)).DistinctBy(r => r.Name))
            Assembly.Load(reference);
        assemblies = AppDomain.CurrentDomain.GetAssemblies();
        m_assemblyCount = assemblies.Length;
        m_types = [];
        var engine = typeof(Component).Assembly;
        foreach (var assembly in assemblies)
        {
            if (assembly != engine && !assembly.GetReferencedAssemblies().Any(r => r.Name == engine.GetName().Name))
                continue;
            foreach (var found in assembly.GetExportedTypes())
            {
                // Abstract and open generic classes can't be instantiated. Where two classes share
                // a short name, the first one found keeps it.
                if (found.IsSubclassOf(typeof(Component)) && !found.IsAbstract && !found.ContainsGenericParameters)
                    m_types.TryAdd(found.Name, found);
            }
        }
        return m_types.GetValueOrDefault(name);
    }
}

/*
 * Reads the XML files of one assets folder on first use and keeps their elements by name. Find
 * turns an element into a node the first time it is asked for and hands out that same node
 * afterwards. Reading a style can lead back into Find for the one it builds on, so a style carries
 * a flag beside its node.
 */
using System.Xml.Linq;

namespace Tumblebox.Engine;

/// <summary>Named looks from "Styles/": what an element may be called besides the type of a component.</summary>
static class Styles
{
    const string FOLDER = "Styles";

    sealed class Style(XElement element)
    {
        public readonly XElement element = element;
        public ObjectNode? node;
        public bool isBeingRead;
    }

    static Dictionary<string, Style>? m_styles;

    /// <summary>Null when there is no such style.</summary>
    internal static ObjectNode? Find(string name)
    {
        m_styles ??= ReadFiles();
        if (!m_styles.TryGetValue(name, out var style))
            return null;
        if (style.node != null)
            return style.node;
        var faults = new List<string>();
        // The node is set only once reading returns. If "a" is "b" and "b" is "a", the second call
        // for "a" ends here with an empty node instead of recursing forever.
        if (style.isBeingRead)
        {
            Log.Error($"{XmlFile.Where(style.element)}: the style \"{name}\" builds on itself.");
            return new();
        }
        style.isBeingRead = true;
        style.node = new TemplateReader(faults).ReadStyle(style.element);
        // The plans are thrown away; compiling only adds unreadable values to the faults.
        _ = new TemplateCompiler(style.element.BaseUri, faults, isFragment: true).Compile(style.node);
        if (faults.Count > 0)
            Log.Error(string.Join('\n', faults));
        return style.node;
    }

    internal static IEnumerable<string> names => (m_styles ??= ReadFiles()).Keys;

    static Dictionary<string, Style> ReadFiles()
    {
        var styles = new Dictionary<string, Style>();
        var folder = Path.Combine(Folders.assets, FOLDER);
        if (!Directory.Exists(folder))
            return styles;
        // The first of two equal names stays, so a fixed order decides which.
        foreach (var path in Directory.GetFiles(folder, "*.xml").Order(StringComparer.Ordinal))
        {
            var file = $"{FOLDER}/{Path.GetFileName(path)}";
            try
            {
                foreach (var element in XmlFile.Read(file, SafeFile.Read(path)).Elements())
                {
                    if (!styles.TryAdd(element.Name.LocalName, new(element)))
                        Log.Error($"{XmlFile.Where(element)}: there are two styles \"{element.Name.LocalName}\".");
                }
            }
            catch (InvalidDataException error)
            {
                Log.Error($"{file}: {error.Message}");
            }
        }
        return styles;
    }
}

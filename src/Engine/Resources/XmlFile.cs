using System.Xml;
using System.Xml.Linq;

namespace Tumblebox.Engine;

/// <summary>Reads XML so that each element knows the file and line it stands in.</summary>
static class XmlFile
{
    /// <summary>Throws an <see cref="InvalidDataException"/> that names the line where the text stops being XML.</summary>
    internal static XElement Read(string name, byte[] content)
    {
        try
        {
            using var reader = XmlReader.Create(new MemoryStream(content), null, name);
            return XDocument.Load(reader, LoadOptions.SetLineInfo | LoadOptions.SetBaseUri).Root!;
        }
        catch (XmlException error)
        {
            throw new InvalidDataException($"line {error.LineNumber}: {error.Message}");
        }
    }

    internal static int LineOf(XObject thing) => ((IXmlLineInfo)thing).LineNumber;

    internal static string Where(XObject thing) => $"{thing.BaseUri}({LineOf(thing)})";
}

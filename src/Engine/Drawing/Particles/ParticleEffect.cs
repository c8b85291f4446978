using System.Xml.Linq;

namespace Tumblebox.Engine;

/// <summary>
/// An effect as "Effects/{name}.xml" describes it: one or more sources, each of one kind of particle. It looks the same in the
/// world and on the canvas: lengths are the world's units, and on the canvas one of them is as long as it looks on the board.
/// </summary>
sealed record ParticleEffect(ParticleSource[] sources)
{
    /// <summary>Canvas units in one of the world's, as the board's camera shows it.</summary>
    public const float CANVAS_UNITS = Display.WIDTH / 8;

    internal static ParticleEffect? Read(ResourceFile file)
    {
        var root = XDocument.Load(new MemoryStream(file.content), LoadOptions.SetLineInfo).Root!;
        return new([.. root.Elements().Select(element => new ParticleSource(new AttributeReader(file.name, element)))]);
    }
}

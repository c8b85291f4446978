using System.IO.Compression;
using System.Security.Cryptography;
using Tumblebox.Services;

namespace Tumblebox.Workshop;

/// <summary>Packs the toys that are not in the game itself but fetched by it, and takes them out of the assets.</summary>
static class BundleShop
{
    const string LABEL = "items";

    /// <summary>Levels before the 50th know nothing of them.</summary>
    static readonly string[] TAGS = ["space", "fairyTale"];

    /// <summary>The one that the game asks for when it wants to know whether they are all there.</summary>
    const string FIRST = "bunny1";

    /// <summary>The same bytes from the same toys: the catalogue tells a package by its checksum.</summary>
    static readonly DateTimeOffset TIME = new(2026, 1, 1, 0, 0, 0, TimeSpan.Zero);

    public static bool IsRemote(string id, string tag) => id == FIRST || TAGS.Contains(tag);

    public static void Pack()
    {
        var files = ToyShop.toys.Where(t => IsRemote(t.id, t.tag))
            .SelectMany(t => new[] { $"Items/Normal/{t.id}.xml", $"Models/Items/{t.id}.model" }).Order(StringComparer.Ordinal).ToList();
        // What wasn't made anew stays as it is. A game without a window leaves the player's own folder alone.
        new HeadlessHost().Start();
        var before = BundleStore.OpenAll();
        using var packed = new MemoryStream();
        using (var archive = new ZipArchive(packed, ZipArchiveMode.Create, leaveOpen: true))
        {
            foreach (var file in files)
            {
                var entry = archive.CreateEntry(file, CompressionLevel.SmallestSize);
                entry.LastWriteTime = TIME;
                using var to = entry.Open();
                to.Write(File.Exists(Assets.PathOf(file)) ? File.ReadAllBytes(Assets.PathOf(file)) : before.Read(file));
            }
        }
        var content = packed.ToArray();
        Assets.Write($"Bundles/{LABEL}.zip", stream => stream.Write(content));
        Assets.Write("Bundles/Catalogue.json", $$"""
            {
              "bundles": [
                {"name": "{{LABEL}}", "label": "{{LABEL}}", "size": {{content.Length}}, "checksum": "{{Convert.ToHexStringLower(SHA256.HashData(content))}}"}
              ]
            }

            """);
        foreach (var file in files)
            File.Delete(Assets.PathOf(file));
    }
}

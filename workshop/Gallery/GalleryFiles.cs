namespace Tumblebox.Workshop;

/// <summary>The gallery's own templates, which are built into the workshop: no player needs them.</summary>
sealed class GalleryFiles : IResourceSource
{
    public bool Has(string file) => typeof(GalleryFiles).Assembly.GetManifestResourceInfo(file) != null;

    public byte[]? Read(string file)
    {
        using var stream = typeof(GalleryFiles).Assembly.GetManifestResourceStream(file);
        if (stream == null)
            return null;
        var content = new byte[stream.Length];
        stream.ReadExactly(content);
        return content;
    }
}

namespace Tumblebox.Engine;

/// <summary>The fonts that came with the system, for what players type in letters that the game's own font lacks.</summary>
sealed class SystemFonts
{
    static readonly string[] UNWANTED = ["italic", "oblique", "mono", "serif", "condensed", "light", "thin", "symbol"];

    readonly List<string> m_paths;
    readonly List<FontFile> m_opened = [];

    public SystemFonts()
    {
        m_paths = Folders().Where(Directory.Exists)
            .SelectMany(static folder => Directory.EnumerateFiles(folder, "*", new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true }))
            .Where(static path => Path.GetExtension(path).ToLowerInvariant() is ".ttf" or ".otf" or ".ttc")
            .OrderBy(Rank).ThenBy(static path => path, StringComparer.Ordinal)
            .ToList();
    }

    /// <summary>The font that suits the game's best among those that have the character.</summary>
    public FontFile? Find(int character)
    {
        foreach (var font in m_opened)
        {
            if (font.Has(character))
                return font;
        }
        while (m_paths.Count > 0)
        {
            var path = m_paths[0];
            m_paths.RemoveAt(0);
            try
            {
                var font = new FontFile(path);
                if (!font.hasOutlines)
                    continue;
                m_opened.Add(font);
                if (font.Has(character))
                    return font;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException or InvalidDataException)
            {
                // A broken font of the system's is no business of the player's: the next one may do.
                Log.Info($"A font was left out: {error.Message}");
            }
        }
        return null;
    }

    static IEnumerable<string> Folders()
    {
        yield return Environment.GetFolderPath(Environment.SpecialFolder.Fonts);
        yield return "/usr/share/fonts";
        yield return "/usr/local/share/fonts";
        yield return "/System/Library/Fonts";
        yield return "/Library/Fonts";
    }

    static int Rank(string path)
    {
        var name = Path.GetFileNameWithoutExtension(path).ToLowerInvariant();
        var rank = name.Contains("sans") ? 0 : 2;
        rank += name.Contains("bold") || name.Contains("black") ? 0 : 3;
        foreach (var word in UNWANTED)
            rank += name.Contains(word) ? 10 : 0;
        return rank;
    }
}

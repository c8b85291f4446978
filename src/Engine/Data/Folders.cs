using System.Diagnostics.CodeAnalysis;

namespace Tumblebox.Engine;

/// <summary>
/// Where the game finds and keeps its files. Each folder can be set, so that a game without a window leaves the
/// player's own data alone; setting it to null brings the usual one back.
/// </summary>
public static class Folders
{
    const string PRODUCT = "Tumblebox";

    static string? m_persistent;
    static string? m_streaming;
    static string? m_assets;

    /// <summary>What the player would miss: the profile, the preferences, downloads. Made when it is first asked for.</summary>
    [AllowNull]
    public static string persistent
    {
        get => m_persistent ??= Directory.CreateDirectory(Path.Combine(UserData(), PRODUCT)).FullName;
        set => m_persistent = value == null ? null : Directory.CreateDirectory(value).FullName;
    }

    /// <summary>Resources written on this machine, by the level editor for one. They win over those that are built in.</summary>
    [AllowNull]
    public static string streaming
    {
        get => m_streaming ??= Directory.CreateDirectory(Path.Combine(persistent, "assets")).FullName;
        set => m_streaming = value == null ? null : Directory.CreateDirectory(value).FullName;
    }

    /// <summary>The resources that came with the game. Never written to.</summary>
    [AllowNull]
    public static string assets
    {
        get => m_assets ??= Path.Combine(AppContext.BaseDirectory, "assets");
        set => m_assets = value == null ? null : Path.GetFullPath(value);
    }

    /// <summary>The file of a resource, given by its path and extension: one written on this machine before one that is built in; null when there is neither.</summary>
    public static string? Find(string path)
    {
        var written = Path.Combine(streaming, path);
        if (File.Exists(written))
            return written;
        var builtIn = Path.Combine(assets, path);
        return File.Exists(builtIn) ? builtIn : null;
    }

    static string UserData()
    {
        var folder = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
        return folder.Length > 0 ? folder : Path.GetTempPath();
    }
}

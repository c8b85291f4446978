namespace Tumblebox.Engine;

/// <summary>
/// What lies under "assets/", by path without an extension and by type: <see cref="TextResource"/>, <see cref="Template"/>,
/// <see cref="Texture"/>, <see cref="Sprite"/>, <see cref="AudioClip"/>, <see cref="ModelData"/>.
/// </summary>
public static class Resources
{
    /// <summary>Null when there is none, or none of that type; a thing is loaded once and kept until <see cref="ReleaseUnused"/>.</summary>
    public static T? Load<T>(string path) where T : class => throw new NotImplementedException();

    public static ResourceLoad<T> LoadAsync<T>(string path) where T : class => throw new NotImplementedException();

    public static bool Exists<T>(string path) where T : class => throw new NotImplementedException();

    /// <summary>Forgets what nobody refers to any longer.</summary>
    public static void ReleaseUnused() { }
}

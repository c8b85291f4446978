namespace Tumblebox.Engine;

/// <summary>A recorded sound, loaded by path.</summary>
public sealed class AudioClip(string path, float length)
{
    public string path { get; } = path;

    /// <summary>In seconds.</summary>
    public float length { get; } = length;
}

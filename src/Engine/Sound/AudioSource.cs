namespace Tumblebox.Engine;

/// <summary>Plays one clip at a time. Without a sound device everything goes on, only silently.</summary>
public sealed class AudioSource : Component
{
    public AudioClip? clip { get; set; }
    public float volume { get; set; } = 1;
    public float pitch { get; set; } = 1;
    public bool loop { get; set; }

    /// <summary>Read from the file as it plays: for long pieces.</summary>
    public bool isMusic { get; set; }

    /// <summary>0 sounds the same everywhere, 1 grows quieter with the distance between <see cref="nearDistance"/> and <see cref="farDistance"/>.</summary>
    public float spatialBlend { get; set; }
    public float nearDistance { get; set; } = 1;
    public float farDistance { get; set; } = 30;
    public bool isPlaying => throw new NotImplementedException();

    public void Play() => throw new NotImplementedException();
    public void Stop() => throw new NotImplementedException();
    public void Pause() => throw new NotImplementedException();
    public void Resume() => throw new NotImplementedException();
}

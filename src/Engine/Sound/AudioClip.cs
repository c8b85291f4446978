using System.Buffers.Binary;
using Raylib_cs;

namespace Tumblebox.Engine;

/// <summary>A recorded sound, loaded by path. It is unpacked to be played.</summary>
public sealed class AudioClip(string path, float length)
{
    /// <summary>Seconds of sounds that nobody plays and that stay unpacked, so that common ones are heard at once. All there are would fill 130 MB.</summary>
    const float MOST_AT_REST = 60;

    static List<AudioClip>? m_atRest;

    Sound? m_sound;
    int m_voices;
    bool? m_isWhole;

    public string path { get; } = path;

    /// <summary>In seconds.</summary>
    public float length { get; } = length;

    /// <summary>The frame in which it was last begun, by its time.</summary>
    internal double begunAt { get; set; } = -1;

    /// <summary>The file as it is, and what it is: ".ogg" or ".wav".</summary>
    internal byte[] content { get; private init; } = [];
    internal string extension { get; private init; } = "";

    /// <summary>False for a damaged file, which can't be played.</summary>
    internal bool isWhole
    {
        get
        {
            if (m_isWhole is { } known)
                return known;
            m_isWhole = extension != ".ogg" || OggPages.AreWhole(content);
            if (m_isWhole == false)
                Log.Error($"{path}{extension} is damaged, and not heard.");
            return m_isWhole.Value;
        }
    }

    static List<AudioClip> atRest => m_atRest ??= [];

    /// <summary>Its samples for one more voice, until that gives them back; needs a sound device.</summary>
    internal Sound Take()
    {
        if (m_voices++ == 0)
            atRest.Remove(this);
        return m_sound ??= Unpack();
    }

    internal void GiveBack()
    {
        if (--m_voices > 0)
            return;
        atRest.Add(this);
        while (atRest.Sum(static clip => clip.length) > MOST_AT_REST)
        {
            Raylib.UnloadSound(atRest[0].m_sound!.Value);
            atRest[0].m_sound = null;
            atRest.RemoveAt(0);
        }
    }

    Sound Unpack()
    {
        var wave = Raylib.LoadWaveFromMemory(extension, content);
        var sound = Raylib.LoadSoundFromWave(wave);
        Raylib.UnloadWave(wave);
        return sound;
    }

    internal static AudioClip Read(ResourceFile file)
    {
        var extension = Path.GetExtension(file.name);
        var length = extension == ".wav" ? MeasureWave(file.content) : MeasureVorbis(file.content);
        return new(file.path, length) { content = file.content, extension = extension };
    }

    static float MeasureWave(ReadOnlySpan<byte> file)
    {
        if (!file.StartsWith("RIFF"u8))
            throw new InvalidDataException("not a sound");
        var bytesPerSecond = 0;
        for (var at = 12; at + 8 <= file.Length;)
        {
            var size = BinaryPrimitives.ReadInt32LittleEndian(file[(at + 4)..]);
            if (file[at..].StartsWith("fmt "u8))
                bytesPerSecond = BinaryPrimitives.ReadInt32LittleEndian(file[(at + 16)..]);
            else if (file[at..].StartsWith("data"u8) && bytesPerSecond > 0)
                return (float)size / bytesPerSecond;
            if (size < 0)
                break;
            at += 8 + size + (size & 1);
        }
        throw new InvalidDataException("a sound without an end");
    }

    /// <summary>The last page says how many samples there were, the first how many make a second.</summary>
    static float MeasureVorbis(ReadOnlySpan<byte> file)
    {
        const int LENGTH_IN_PAGE = 6;
        const int RATE_IN_HEADER = 12;
        var header = file.IndexOf("\u0001vorbis"u8);
        var lastPage = file.LastIndexOf("OggS"u8);
        if (header < 0 || lastPage < 0)
            throw new InvalidDataException("not a sound");
        var rate = BinaryPrimitives.ReadInt32LittleEndian(file[(header + RATE_IN_HEADER)..]);
        return BinaryPrimitives.ReadInt64LittleEndian(file[(lastPage + LENGTH_IN_PAGE)..]) / (float)rate;
    }
}

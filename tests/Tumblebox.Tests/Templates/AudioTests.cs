using System.Buffers.Binary;
using System.Collections;

namespace Tumblebox.Tests;

public sealed class AudioTests : IDisposable
{
    readonly HeadlessHost m_host = new() { frameTime = 0.1 };
    readonly TestFolders m_folders;
    readonly AudioSource m_source;

    public AudioTests()
    {
        m_host.Start(static () => { });
        m_folders = new();
        Directory.CreateDirectory(m_folders.PathOf("assets/Sounds"));
        File.WriteAllBytes(m_folders.PathOf("assets/Sounds/beep.wav"), MakeWave(seconds: 1));
        m_source = new SceneObject("Speaker").Add<AudioSource>();
        m_source.clip = Resources.Load<AudioClip>("Sounds/beep");
    }

    public void Dispose() => m_folders.Dispose();

    static byte[] MakeWave(int seconds)
    {
        const int RATE = 8000;
        var file = new byte[44 + RATE * seconds];
        "RIFF    WAVEfmt "u8.CopyTo(file);
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(16), 16);
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(28), RATE);
        "data"u8.CopyTo(file.AsSpan(36));
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(40), RATE * seconds);
        return file;
    }

    [Theory]
    [InlineData(1, false, 9, 11)]
    [InlineData(2, false, 4, 6)]
    [InlineData(1, true, 50, int.MaxValue)]
    public void PlaysAsLongAsTheClipEvenWhileTimeStandsStill(float pitch, bool loop, int stillPlaying, int over)
    {
        Time.scale = 0;
        m_source.pitch = pitch;
        m_source.loop = loop;
        m_source.Play();
        m_host.RunFrames(stillPlaying);
        Assert.True(m_source.isPlaying);
        if (over == int.MaxValue)
            return;
        m_host.RunFrames(over - stillPlaying);
        Assert.False(m_source.isPlaying);
    }

    [Fact]
    public void ALongFrameTakesNothingFromWhatBeginsInIt()
    {
        m_host.frameTime = 0.25;
        m_source.pitch = 8;
        m_source.StartRoutine(PlayInFrame());
        m_host.RunFrames(1);
        Assert.True(m_source.isPlaying);
        m_host.RunFrames(1);
        Assert.False(m_source.isPlaying);

        IEnumerator PlayInFrame()
        {
            yield return null;
            m_source.Play();
        }
    }

    [Fact]
    public void APauseTakesNoneOfItAndSwitchingOffEndsIt()
    {
        m_source.Play();
        m_host.RunFrames(5);
        m_source.Pause();
        m_host.RunFrames(20);
        Assert.False(m_source.isPlaying);
        m_source.Resume();
        m_host.RunFrames(4);
        Assert.True(m_source.isPlaying);
        m_source.sceneObject.SetActive(false);
        Assert.False(m_source.isPlaying);
        m_source.Play();
        Assert.False(m_source.isPlaying);
    }
}

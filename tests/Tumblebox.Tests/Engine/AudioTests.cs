/*
 * Tests how long a source counts as playing, using a beep of one second and frames of 0.1 seconds,
 * and whether damaged recordings are recognised. Nothing is listened to: the tests run frames and
 * read isPlaying.
 */
using System.Collections;

namespace Tumblebox.Tests;

public sealed class AudioTests : IDisposable
{
    readonly HeadlessHost m_host = new() { frameTime = 0.1 };
    readonly TestFolders m_folders;
    readonly AudioSource m_source;

    public AudioTests()
    {
        m_host.Start();
        m_folders = new();
        TestFolders.WriteSound("Sounds/beep.wav", 1);
        m_source = new SceneObject("Speaker").Add<AudioSource>();
        m_source.clip = Resources.Load<AudioClip>("Sounds/beep");
    }

    public void Dispose() => m_folders.Dispose();

    [Fact]
    public void ARecordingThatWasDamagedIsNotHandedToTheDecoder()
    {
        Folders.assets = null;
        // Takes one of the game's own recordings, as the folder set up by the constructor only has
        // the beep.
        var file = File.ReadAllBytes(Directory.GetFiles(Path.Combine(Folders.assets, "Sounds"), "*.ogg")[0]);
        Assert.True(OggPages.AreWhole(file));
        // Flips a single bit in the middle; the length stays right, so only the content can give
        // it away.
        file[file.Length / 2] ^= 4;
        Assert.False(OggPages.AreWhole(file));
        Assert.False(OggPages.AreWhole(file.AsSpan(0, file.Length / 3)));
    }

    /// <summary>
    /// The last two numbers are frames: after the first it still plays, after the second it is
    /// over. One second is 10 frames, or 5 at double pitch, with one frame to spare on either side.
    /// int.MaxValue means that it never ends.
    /// </summary>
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
        // At this pitch the beep lasts 0.125 seconds, half a frame. It still has to play at the
        // end of the frame it began in, and be over one frame later.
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
        // Five frames and four make 0.9 seconds of the beep's one. Had the 20 paused frames
        // counted, it would be over.
        Assert.True(m_source.isPlaying);
        m_source.sceneObject.SetActive(false);
        Assert.False(m_source.isPlaying);
        m_source.Play();
        Assert.False(m_source.isPlaying);
    }
}

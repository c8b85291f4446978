using System.Runtime.InteropServices;
using Raylib_cs;

namespace Tumblebox.Engine;

/// <summary>A clip sounding on the device. Only made while there is one: without it the library crashes.</summary>
abstract class Voice(AudioClip clip, bool isStream)
{
    // What sounds in the middle is played softer by the library; this makes up for it.
    const float MIDDLE = 1 / 0.6875f;

    float m_volume = float.NaN;
    float m_pitch = 1;

    internal AudioClip clip { get; } = clip;
    internal bool isStream { get; } = isStream;

    internal static Voice Create(AudioClip clip, bool isStream) => isStream ? new Stream(clip) : new Effect(clip);

    /// <summary>From the beginning.</summary>
    internal abstract void Play();
    internal abstract void Stop();
    internal abstract void Pause();
    internal abstract void Resume();
    internal abstract void Release();

    /// <summary>Once a frame while it sounds.</summary>
    internal virtual void Feed(bool loop) { }

    internal void Set(float volume, float pitch)
    {
        if (m_volume != volume)
            SetVolume(MIDDLE * (m_volume = volume));
        if (m_pitch != pitch)
            SetPitch(m_pitch = pitch);
    }

    protected abstract void SetVolume(float volume);
    protected abstract void SetPitch(float pitch);

    /// <summary>Shares the unpacked samples with all others of its clip.</summary>
    sealed class Effect(AudioClip clip) : Voice(clip, false)
    {
        readonly Sound m_sound = Raylib.LoadSoundAlias(clip.Take());

        internal override void Play()
        {
            // Twice at the same moment it would be nothing but louder, until it clips.
            if (clip.begunAt == Time.unscaledNow)
                return;
            clip.begunAt = Time.unscaledNow;
            Raylib.PlaySound(m_sound);
        }

        internal override void Stop()
        {
            clip.begunAt = -1;
            Raylib.StopSound(m_sound);
        }

        internal override void Pause() => Raylib.PauseSound(m_sound);
        internal override void Resume() => Raylib.ResumeSound(m_sound);

        internal override void Release()
        {
            Raylib.UnloadSoundAlias(m_sound);
            clip.GiveBack();
        }

        protected override void SetVolume(float volume) => Raylib.SetSoundVolume(m_sound, volume);
        protected override void SetPitch(float pitch) => Raylib.SetSoundPitch(m_sound, pitch);
    }

    /// <summary>Unpacked as it plays. Begins again at its end without a gap.</summary>
    sealed unsafe class Stream : Voice
    {
        // The library goes on reading the file where it lies.
        GCHandle m_file;
        Music m_music;

        internal Stream(AudioClip clip) : base(clip, true)
        {
            m_file = GCHandle.Alloc(clip.content, GCHandleType.Pinned);
            fixed (byte* extension = System.Text.Encoding.ASCII.GetBytes(clip.extension + "\0"))
                m_music = Raylib.LoadMusicStreamFromMemory((sbyte*)extension, (byte*)m_file.AddrOfPinnedObject(), clip.content.Length);
        }

        internal override void Play()
        {
            Raylib.StopMusicStream(m_music);
            Raylib.PlayMusicStream(m_music);
        }

        internal override void Stop() => Raylib.StopMusicStream(m_music);
        internal override void Pause() => Raylib.PauseMusicStream(m_music);
        internal override void Resume() => Raylib.ResumeMusicStream(m_music);

        internal override void Feed(bool loop)
        {
            m_music.Looping = loop;
            Raylib.UpdateMusicStream(m_music);
        }

        internal override void Release()
        {
            Raylib.UnloadMusicStream(m_music);
            m_file.Free();
        }

        protected override void SetVolume(float volume) => Raylib.SetMusicVolume(m_music, volume);
        protected override void SetPitch(float pitch) => Raylib.SetMusicPitch(m_music, pitch);
    }
}

namespace Tumblebox;

/// <summary>
/// Plays the sounds of "SoundEffects.json" by their ids. What plays is never cut off for something new: where a tag's limit
/// is reached, the new sound is refused.
/// </summary>
public sealed class SoundEffectManager : ManagerBase
{
    const string PATH = "JSON/SoundEffects.json";
    const int INITIAL_PLAYERS = 4;

    static Dictionary<string, SoundEffectTag>? m_tags;
    static Dictionary<string, SoundEffectProperties>? m_props;
    static List<SoundEffect>? m_effects;
    static float m_masterVolume;
    static float m_masterVolumeModifier;

    public static SoundEffectManager instance => Current<SoundEffectManager>();

    /// <summary>The player's setting, 0 to 1. Sounds that are playing take it over, whatever volume they began with.</summary>
    public static float volume
    {
        get => m_masterVolume;
        set
        {
            settings.effectsVolume = m_masterVolume = Maths.Clamp01(value);
            foreach (var effect in effects)
                effect.volume = fullVolume;
        }
    }

    static ProfileSettings.Audio settings => Profile.Get<ProfileSettings>().audio;
    static float fullVolume => m_masterVolume * m_masterVolumeModifier;
    static List<SoundEffect> effects => m_effects ??= [];

    public override void Init()
    {
        m_tags = [];
        m_props = [];
        var json = JSONUtils.LoadResource(PATH);
        foreach (var (name, tag) in json["tags"].members)
            m_tags.Add(name, new(tag["limit"].asInt));
        foreach (var (id, effect) in json["effects"].members)
            m_props.Add(id, new([.. effect["files"].Select(static file => LoadClip(file.asString))], [.. FindTags(id, effect["tags"])]));
        for (var i = 0; i < INITIAL_PLAYERS; i++)
            AddPlayer();
        m_masterVolumeModifier = Maths.Clamp01(Config.GetValue("settings.sfxVolumeModifier", 1f));
        volume = settings.effectsVolume;
        m_initialized = true;
    }

    /// <param name="attach">What the sound comes from and follows.</param>
    /// <param name="callback">Hears of it when the sound ends by itself.</param>
    /// <returns>What plays it, for those who want to end it early; null when it was refused.</returns>
    public static SoundEffect? Play(string? id, Vector3 pos = default, Transform? attach = null, bool loop = false, bool is3DSound = false, float volume = 1, float pitch = 1, SoundEffect.OnFinished? callback = null)
    {
        if (Find(id) is not { } props)
            return null;
        var player = effects.Find(static effect => effect.state == SoundEffect.State.STOPPED);
        if (player == null)
            player = AddPlayer();
        return player.Play(props, pos, attach, loop, is3DSound, Maths.Clamp01(volume) * fullVolume, pitch, callback) ? player : null;
    }

    public static SoundEffect? Play(string? id, Transform? attach, bool loop, bool is3DSound) => Play(id, default, attach, loop, is3DSound);

    public static SoundEffect? Play(string? id, bool loop) => Play(id, default, null, loop);

    public static void Stop() => effects.ForEach(static effect => effect.Stop());
    public static void Pause() => effects.ForEach(static effect => effect.Pause());
    public static void Resume() => effects.ForEach(static effect => effect.Resume());

    /// <summary>Seconds; 0 for a sound that is in no table.</summary>
    public static float GetLength(string? id) => Find(id)?.length ?? 0;

    protected override void Wake()
    {
        if (instance != this)
            sceneObject.Destroy();
    }

    static SoundEffectProperties? Find(string? id)
    {
        if (m_props == null || string.IsNullOrEmpty(id))
            return null;
        if (!m_props.TryGetValue(id, out var props))
            Log.ErrorOnce($"There is no sound \"{id}\".");
        return props;
    }

    static SoundEffect AddPlayer()
    {
        var player = new SceneObject("SoundEffect", instance.transform).Add<SoundEffect>();
        effects.Add(player);
        return player;
    }

    static AudioClip? LoadClip(string path) => path.Length == 0 ? null : ResourcesManager.Load<AudioClip>(path);

    static IEnumerable<SoundEffectTag> FindTags(string id, JsonNode names)
    {
        foreach (var name in names)
        {
            if (m_tags!.TryGetValue(name.asString, out var tag))
                yield return tag;
            else
                Log.Warning($"[SoundEffectManager] \"{id}\" has the tag \"{name.asString}\", which is not declared");
        }
    }
}

using System.Runtime.CompilerServices;

namespace Tumblebox;

/// <summary>Plays the effects of "VisualEffects.json" by their ids, and keeps those that are over for the next time.</summary>
public sealed class VisualEffectManager : ManagerBase
{
    const string PATH = "JSON/VisualEffects.json";

    static Dictionary<string, VisualEffectProperties>? m_properties;
    static Dictionary<string, List<VisualEffect>>? m_effects;

    public static VisualEffectManager instance => Current<VisualEffectManager>();

    /// <summary>All that there are, playing or not.</summary>
    public static int count => effects.Values.Sum(static pool => pool.Count);

    static Dictionary<string, List<VisualEffect>> effects => m_effects ??= [];

    public override void Init()
    {
        m_properties = [];
        foreach (var (id, effect) in JSONUtils.LoadResource(PATH)["effects"].members)
        {
            var properties = new VisualEffectProperties(effect["path"].asString, effect["cacheSize"].isAbsent ? 1 : effect["cacheSize"].asInt);
            m_properties.Add(id, properties);
            Cache(id, properties.cacheSize);
        }
        m_initialized = true;
    }

    /// <param name="scale">Full size when not given.</param>
    /// <param name="attach">What it follows in place, turn and size; it is gone when that is.</param>
    /// <param name="callback">Hears of it when the effect ends by itself.</param>
    /// <param name="create">Whether to make a further one when all are busy.</param>
    /// <returns>The effect, for those who want to end it early; null when there is none.</returns>
    [OverloadResolutionPriority(1)] // so that a mere "new(1, 2, 3)" is a place
    public static VisualEffect? Play(string? id, Vector3 pos, Quaternion rotation = default, Vector3 scale = default, Transform? attach = null, Action<VisualEffect>? callback = null, bool create = true)
    {
        if (string.IsNullOrEmpty(id))
            return null;
        var effect = effects.GetValueOrDefault(id)?.Find(static effect => effect.ready);
        if (effect == null && create)
            effect = Cache(id, 1);
        if (effect == null)
            return null;
        effect.Play(pos, rotation, scale, attach, callback);
        return effect;
    }

    public static VisualEffect? Play(string? id, Transform? attach = null, Action<VisualEffect>? callback = null, bool create = true) =>
        Play(id, Vector3.Zero, attach: attach, callback: callback, create: create);

    /// <summary>All of that id emit no more.</summary>
    public static void Stop(string id)
    {
        foreach (var effect in effects.GetValueOrDefault(id) ?? [])
        {
            if (effect.isActiveAndEnabled)
                effect.Stop();
        }
    }

    /// <summary>Makes some ahead of use.</summary>
    /// <param name="max">As many as there may be at the most.</param>
    /// <returns>The last one made.</returns>
    public static VisualEffect? Cache(string? id, int count, int max = int.MaxValue)
    {
        if (m_properties == null || string.IsNullOrEmpty(id))
            return null;
        if (!m_properties.TryGetValue(id, out var properties))
        {
            Log.ErrorOnce($"There is no effect \"{id}\".");
            return null;
        }
        if (!effects.TryGetValue(id, out var pool))
            effects[id] = pool = [];
        VisualEffect? last = null;
        for (var i = 0; i < count && pool.Count < max; i++)
        {
            last = new SceneObject(id, instance.transform, active: false).Add<VisualEffect>();
            last.Init(properties.path);
            pool.Add(last);
        }
        return last;
    }

    /// <summary>Ends all that play.</summary>
    public static void Clear()
    {
        foreach (var pool in effects.Values)
            pool.ForEach(static effect => effect.Clear());
    }

    public static void ClearCache()
    {
        foreach (var pool in effects.Values)
            pool.ForEach(static effect => effect.sceneObject.DestroyNow());
        effects.Clear();
    }
}

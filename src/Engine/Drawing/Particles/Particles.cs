using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>
/// A source of particles, in the world or on the canvas, as its description in "Effects/" says. Drawn above the heap, because that is
/// seen from above.
/// </summary>
public sealed class Particles : Component
{
    static List<Particles>? m_inWorld;

    // A stream of its own: what is drawn must not change what happens in the game.
    static Random? m_random;

    ParticleCloud[] m_clouds = [];
    string m_effect = "";
    Vector3 m_lastPlace;

    internal static List<Particles> inWorld => m_inWorld ??= [];

    /// <summary>A name below "Effects/".</summary>
    public string effect
    {
        get => m_effect;
        set
        {
            if (m_effect == value)
                return;
            m_effect = value;
            var found = value.Length > 0 ? Resources.Load<ParticleEffect>("Effects/" + value) : null;
            if (found == null && value.Length > 0)
                Log.Warning($"{this}: there is no effect \"Effects/{value}\".");
            m_clouds = found == null ? [] : [.. found.sources.Select(static source => new ParticleCloud(source))];
        }
    }

    /// <summary>Starts by itself when its object is switched on.</summary>
    public bool playOnEnable { get; set; } = true;

    /// <summary>Goes on when the game's time stands still.</summary>
    public bool unscaled { get; set; }

    /// <summary>Stretches the area that particles come from.</summary>
    public Vector3 emissionScale { get; set; } = Vector3.One;

    /// <summary>All particles are tinted with it.</summary>
    public Color color { get; set; } = Color.white;
    public bool isEmitting => Array.Exists(m_clouds, static cloud => cloud.isEmitting);

    internal ReadOnlySpan<ParticleCloud> clouds => m_clouds;
    internal bool isOnCanvas => transform is RectTransform;

    /// <summary>Where the object is as the particles see it: right, up the screen, towards the player.</summary>
    internal Vector3 place
    {
        get
        {
            var place = transform.position;
            return isOnCanvas ? new Vector3(place.X, place.Y, 0) / ParticleEffect.CANVAS_UNITS : new(place.X, place.Z, place.Y);
        }
    }

    /// <summary>Whether any particle is left, here or in the systems below.</summary>
    public bool IsAlive(bool withChildren = true) => Any(withChildren, static p => Array.Exists(p.m_clouds, static cloud => cloud.isAlive));

    /// <summary>What they fly over on the canvas.</summary>
    internal Rect FindBounds() => FindReach() is var (min, max)
        ? Rect.FromCorners(new Vector2(min.X, min.Y) * ParticleEffect.CANVAS_UNITS, new Vector2(max.X, max.Y) * ParticleEffect.CANVAS_UNITS)
        : default;

    /// <summary>Where they fly in the world; null when there are none.</summary>
    internal Bounds? FindBox() => FindReach() is var (min, max) ? new(ToWorld((min + max) / 2), ToWorld(max - min)) : null;

    /// <summary>As they see it: right, up the screen, towards the player.</summary>
    (Vector3 min, Vector3 max)? FindReach()
    {
        var (min, max) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var cloud in m_clouds)
        {
            var (origin, largest) = (cloud.source.follows ? place : Vector3.Zero, cloud.source.sizes.Max());
            foreach (ref readonly var particle in cloud.particles)
            {
                // Half of its diagonal, however it is turned.
                var reach = new Vector3(particle.size * largest + particle.velocity.Length() * cloud.source.stretch) * 0.75f;
                var middle = origin + particle.place;
                (min, max) = (Vector3.Min(min, middle - reach), Vector3.Max(max, middle + reach));
            }
        }
        return max.X < min.X ? null : (min, max);
    }

    static Vector3 ToWorld(Vector3 place) => new(place.X, place.Z, place.Y);

    public void Play(bool withChildren = true) => Each(withChildren, static p =>
    {
        p.m_lastPlace = p.place;
        foreach (var cloud in p.m_clouds)
            cloud.Play();
    });

    /// <summary>Emits no more; what flies goes on unless it is cleared.</summary>
    public void Stop(bool withChildren = true, bool clear = false)
    {
        Each(withChildren, static p =>
        {
            foreach (var cloud in p.m_clouds)
                cloud.Stop();
        });
        if (clear)
            Clear(withChildren);
    }

    public void Clear(bool withChildren = true) => Each(withChildren, static p =>
    {
        foreach (var cloud in p.m_clouds)
            cloud.Clear();
    });

    protected internal override void Enable()
    {
        if (!isOnCanvas)
            inWorld.Add(this);
        if (playOnEnable)
            Play(withChildren: false);
    }

    protected internal override void LateUpdate()
    {
        var (place, size) = (this.place, transform.scale);
        var scale = (MathF.Abs(size.X) + MathF.Abs(size.Y)) / 2;
        var shape = isOnCanvas ? emissionScale : new(emissionScale.X, emissionScale.Z, emissionScale.Y);
        if (size.X < 0)
            shape.X = -shape.X;
        foreach (var cloud in m_clouds)
        {
            if (cloud.isAlive)
                cloud.Update(unscaled ? Time.unscaledDelta : Time.delta, m_lastPlace, place, scale, shape, m_random ??= new(1));
        }
        m_lastPlace = place;
    }

    protected internal override void Disable()
    {
        inWorld.Remove(this);
        Stop(withChildren: false, clear: true);
    }

    void Each(bool withChildren, Action<Particles> act)
    {
        if (!withChildren)
            act(this);
        else
            GetAllInChildren<Particles>().ForEach(act);
    }

    bool Any(bool withChildren, Predicate<Particles> test) => withChildren ? GetAllInChildren<Particles>().Exists(test) : test(this);
}

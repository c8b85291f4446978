/*
 * Holds the living particles of one source and moves, removes and adds them. Play starts the
 * clock, and Update, called each frame, first moves what flies and then emits while the source is
 * on. Stop ends only the emitting, and Clear only empties the cloud, so a stopped cloud is alive
 * until its last particle has aged out. Living particles fill the front of the array up to the
 * count, in no lasting order.
 */
using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>The particles of one source that fly now.</summary>
sealed class ParticleCloud(ParticleSource source)
{
    const int MOST = 400;

    Particle[] m_particles = new Particle[16];
    int m_count;
    /// <summary>
    /// Seconds since the delay ended, negative while it still runs.
    /// </summary>
    float m_time;
    float m_nextBurst;
    /// <summary>
    /// Particles due by the rate but not yet born, a fraction between frames.
    /// </summary>
    float m_owed;
    bool m_isEmitting;

    public ParticleSource source { get; } = source;
    public bool isEmitting => m_isEmitting;
    public bool isAlive => m_isEmitting || m_count > 0;
    /// <summary>
    /// A view of the array itself, to be read before the next Update moves, replaces or reallocates
    /// what it shows.
    /// </summary>
    public ReadOnlySpan<Particle> particles => m_particles.AsSpan(0, m_count);

    public void Play()
    {
        m_isEmitting = true;
        m_time = -source.delay;
        (m_nextBurst, m_owed) = (0, 0);
    }

    public void Stop() => m_isEmitting = false;

    public void Clear() => m_count = 0;

    /// <param name="shape">Stretches the area that they come from; mirrored, they also fly the other way.</param>
    /// <param name="from">Where the object was in the last frame: a fast one leaves an even trail.</param>
    public void Update(float seconds, Vector3 from, Vector3 to, float scale, Vector3 shape, Random random)
    {
        // Moved before the new ones come, so that these start with an age of 0. Followers are kept
        // relative to their object, whose place is then zero.
        Move(seconds, source.follows ? Vector3.Zero : to, scale);
        if (m_isEmitting)
            Emit(seconds, source.follows ? Vector3.Zero : from, source.follows ? Vector3.Zero : to, scale, shape, random);
    }

    void Move(float seconds, Vector3 middle, float scale)
    {
        // The exponential makes the loss the same however the time is cut into frames: a drag of 1
        // leaves about 0.37 after a second.
        var kept = MathF.Exp(-source.drag * seconds);
        var fall = new Vector3(0, -source.gravity * scale * seconds, 0);
        for (var i = 0; i < m_count; i++)
        {
            ref var p = ref m_particles[i];
            p.age += seconds;
            if (p.age >= p.life)
            {
                // The last particle fills the gap, and the index steps back so that it too is
                // moved in this frame.
                m_particles[i--] = m_particles[--m_count];
                continue;
            }
            p.velocity = p.velocity * kept + fall;
            if (source.pull != 0)
                p.velocity += (middle - p.place) * (source.pull * seconds);
            p.place += p.velocity * seconds;
            p.angle += p.spin * seconds;
        }
    }

    void Emit(float seconds, Vector3 from, Vector3 to, float scale, Vector3 shape, Random random)
    {
        m_time += seconds;
        if (m_time < 0)
            return;
        // The burst at 0 comes even with no duration. With a duration of 1 and an interval of 0.5
        // there are bursts at 0 and 0.5, but none at 1 unless it loops.
        while (m_nextBurst <= m_time && (m_nextBurst == 0 || m_nextBurst < source.duration || source.isLooping))
        {
            for (var count = (int)MathF.Round(source.burst.Pick(random)); count > 0; count--)
                Add(to, scale, shape, random);
            m_nextBurst = source.interval > 0 ? m_nextBurst + source.interval : float.PositiveInfinity;
        }
        // In the frame in which the delay ends, only the time after it counts. At 30 a second and
        // 60 frames a second, half a particle is owed each frame, so one is born every second
        // frame.
        m_owed += source.rate * MathF.Min(seconds, m_time);
        for (var left = (int)m_owed; left > 0; left--)
            Add(Vector3.Lerp(from, to, random.NextSingle()), scale, shape, random);
        m_owed -= (int)m_owed;
        if (m_time < source.duration)
            return;
        m_isEmitting = source.isLooping;
        // The time beyond the end is carried into the next round, which keeps loops in step
        // whatever the frame rate.
        if (source.isLooping && source.duration > 0)
            (m_time, m_nextBurst) = (m_time - source.duration, 0);
    }

    void Add(Vector3 middle, float scale, Vector3 shape, Random random)
    {
        // A full cloud drops new particles rather than replace old ones.
        if (m_count == MOST)
            return;
        if (m_count == m_particles.Length)
            Array.Resize(ref m_particles, m_count * 2);
        var turn = (source.direction + (random.NextSingle() - 0.5f) * source.spread) * (MathF.PI / 180);
        var (sin, cos) = MathF.SinCos(turn);
        var way = new Vector3(cos * MathF.Sign(shape.X), sin, 0);
        var start = new Vector3(cos, sin, 0) * source.radius.Pick(random) + new Vector3((random.NextSingle() - 0.5f) * source.box.X, (random.NextSingle() - 0.5f) * source.box.Y, 0);
        // The spin goes either way by chance, and the flutter varies from 0.7 to 1.3 times the
        // source's, so that particles do not turn in step.
        m_particles[m_count++] = new Particle
        {
            place = middle + (start + new Vector3(source.offset, 0)) * shape * scale,
            velocity = (way * source.speed.Pick(random) + new Vector3(0, 0, source.rise.Pick(random))) * scale,
            life = source.life.Pick(random),
            size = source.size.Pick(random) * scale,
            angle = source.angle.Pick(random),
            spin = source.spin.Pick(random) * (random.Next(2) * 2 - 1),
            flutter = source.flutter * (0.7f + random.NextSingle() * 0.6f),
            color = source.colors[random.Next(source.colors.Length)],
        };
    }
}

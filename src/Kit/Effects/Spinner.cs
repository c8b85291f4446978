namespace Tumblebox;

/// <summary>Turns its object for ever, smoothly or in ticks.</summary>
public sealed class Spinner : Component
{
    Quaternion m_rotation;

    /// <summary>Degrees, each time it is switched on.</summary>
    public Vector3 initialRotation { get; set; }

    /// <summary>Degrees a second.</summary>
    public Vector3 speed { get; set; } = new(0, 0, 360);
    public bool ignoreTimescale { get; set; }

    /// <summary>All of the same speed show the same angle, whenever they were switched on.</summary>
    public bool globalSync { get; set; }

    /// <summary>The ticks of a full turn; 0 turns smoothly.</summary>
    public int steps { get; set; }

    protected override void Enable()
    {
        var angle = (float)(Time.sinceStart * speed.Z % 360);
        transform.rotation = m_rotation = Maths.Euler(globalSync ? new(0, 0, angle) : initialRotation);
    }

    protected override void Update()
    {
        var turn = Maths.Euler(speed * (ignoreTimescale ? Time.unscaledDelta : Time.delta));
        if (steps < 1)
        {
            transform.localRotation *= turn;
            return;
        }
        m_rotation = Quaternion.Normalize(m_rotation * turn);
        var angles = Maths.ToEuler(m_rotation);
        var tick = 360f / steps;
        transform.rotation = Maths.Euler(Utils.RoundToNearest(angles.X, tick), Utils.RoundToNearest(angles.Y, tick), Utils.RoundToNearest(angles.Z, tick));
    }
}

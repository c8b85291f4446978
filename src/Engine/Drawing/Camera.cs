using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>An eye in the world. It looks along its z axis.</summary>
public sealed class Camera : Component
{
    static Camera? m_main;

    public static Camera? main => m_main;

    /// <summary>Degrees from the lower to the upper edge of the picture.</summary>
    public float fieldOfView { get; set; } = 30;
    public bool isOrthographic { get; set; }

    /// <summary>Half of the height that an orthographic camera sees.</summary>
    public float orthographicSize { get; set; } = 5;
    public float nearClip { get; set; } = 0.3f;
    public float farClip { get; set; } = 100;

    /// <summary>Moves the picture against the eye, in halves of its size: a view from above the player's chair that keeps right angles right.</summary>
    public Vector2 lensShift { get; set; }
    public int layers { get; set; } = -1;

    /// <summary>Draws into a picture of its own in place of the screen.</summary>
    public Texture? target { get; set; }
    public Color background { get; set; }

    public Ray RayThrough(Vector2 screenPoint) => throw new NotImplementedException();

    /// <summary>The place on the screen; z is the distance from the eye.</summary>
    public Vector3 ToScreen(Vector3 point) => throw new NotImplementedException();

    protected internal override void Enable()
    {
        if (m_main == null)
            m_main = this;
    }

    protected internal override void Disable()
    {
        if (ReferenceEquals(m_main, this))
            m_main = null;
    }
}

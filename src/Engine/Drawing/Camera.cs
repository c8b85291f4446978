using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>An eye in the world. It looks along its z axis.</summary>
public sealed class Camera : Component
{
    /// <summary>What a lens takes in at a distance of 1 (without perspective: anywhere): halves of its width and height, and its middle.</summary>
    readonly record struct Lens(Vector2 half, Vector2 middle);

    static List<Camera>? m_all;

    internal static List<Camera> all => m_all ??= [];

    /// <summary>The first that draws on the screen.</summary>
    public static Camera? main
    {
        get
        {
            foreach (var camera in all)
            {
                if (camera.target == null)
                    return camera;
            }
            return null;
        }
    }

    /// <summary>Degrees from the lower to the upper edge of the picture. A screen taller than the lowest one shows more above and below.</summary>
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

    internal CameraView view => m_view ??= new(this);
    CameraView? m_view;

    /// <summary>From the world to what the graphics card wants: here, and only here, the game's left-handed world is mirrored.</summary>
    internal Matrix4x4 projection
    {
        get
        {
            var (half, middle) = GetLens();
            var (min, max) = (middle - half, middle + half);
            var lens = isOrthographic
                ? Matrix4x4.CreateOrthographicOffCenter(min.X, max.X, min.Y, max.Y, nearClip, farClip)
                : Matrix4x4.CreatePerspectiveOffCenter(min.X * nearClip, max.X * nearClip, min.Y * nearClip, max.Y * nearClip, nearClip, farClip);
            return Project(transform.position, transform.rotation, lens);
        }
    }

    Vector2 size => target == null ? Display.size : new(target.width, target.height);

    public Ray RayThrough(Vector2 screenPoint)
    {
        var (half, middle) = GetLens();
        var point = new Vector3((screenPoint / size * 2 - Vector2.One) * half + middle, 0);
        var (eye, turn) = (transform.position, transform.rotation);
        return isOrthographic
            ? new Ray(eye + Vector3.Transform(point, turn), transform.forward)
            : new Ray(eye, Vector3.Transform(point + Vector3.UnitZ, turn));
    }

    /// <summary>The place on the screen; z is the distance from the eye, along the direction in which it looks.</summary>
    public Vector3 ToScreen(Vector3 point)
    {
        var (half, middle) = GetLens();
        var seen = Vector3.Transform(point - transform.position, Quaternion.Inverse(transform.rotation));
        var flat = new Vector2(seen.X, seen.Y);
        if (!isOrthographic)
            flat /= MathF.Abs(seen.Z) < 1e-6f ? 1e-6f : seen.Z;
        return new(((flat - middle) / half + Vector2.One) / 2 * size, seen.Z);
    }

    protected internal override void Enable() => all.Add(this);

    protected internal override void Disable()
    {
        all.Remove(this);
        m_view?.Dispose();
        m_view = null;
    }

    /// <param name="lens">A right-handed projection with depths from 0 to 1.</param>
    internal static Matrix4x4 Project(Vector3 eye, Quaternion turn, Matrix4x4 lens)
    {
        // The graphics card wants depths from -1 to 1.
        lens.M13 = 2 * lens.M13 - lens.M14;
        lens.M23 = 2 * lens.M23 - lens.M24;
        lens.M33 = 2 * lens.M33 - lens.M34;
        lens.M43 = 2 * lens.M43 - lens.M44;
        return Matrix4x4.CreateTranslation(-eye) * Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(turn)) * Matrix4x4.CreateScale(1, 1, -1) * lens;
    }

    Lens GetLens()
    {
        var least = isOrthographic ? orthographicSize : MathF.Tan(fieldOfView * MathF.PI / 360);
        var size = this.size;
        var width = least * (target == null ? Display.WIDTH / Display.LEAST_HEIGHT : size.X / size.Y);
        return new(new(width, width * size.Y / size.X), lensShift * new Vector2(width, least));
    }
}

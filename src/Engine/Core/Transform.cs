using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>Where an object is, how it is turned and how large, relative to its parent.</summary>
public class Transform : EngineObject
{
    internal readonly List<Transform> m_children = [];
    internal Transform? m_parent;
    Vector3 m_localPosition;
    Quaternion m_localRotation = Quaternion.Identity;
    Vector3 m_localScale = Vector3.One;
    Matrix4x4 m_matrix = Matrix4x4.Identity;
    Quaternion m_rotation = Quaternion.Identity;
    bool m_isStale = true;

    /// <summary>Counts up whenever the pose in the world may have changed; whoever keeps something derived from it compares.</summary>
    internal int m_version;

    /// <summary>What moves this object by the laws of physics.</summary>
    internal Body? m_body;

    internal Transform(SceneObject owner) => sceneObject = owner;

    public SceneObject sceneObject { get; }
    public string name => sceneObject.name;

    public Transform? parent
    {
        get => m_parent;
        set => SetParent(value);
    }

    /// <summary>In sibling order. Destroyed children stay until the end of the frame.</summary>
    public IReadOnlyList<Transform> children => m_children;
    public int childCount => m_children.Count;

    public virtual Vector3 localPosition
    {
        get => m_localPosition;
        set
        {
            if (m_localPosition == value)
                return;
            m_localPosition = value;
            MarkMoved();
        }
    }

    public Quaternion localRotation
    {
        get => m_localRotation;
        set
        {
            // A rotation that was never set is all zeros: no rotation.
            var length = value.LengthSquared();
            value = length < 1e-12f ? Quaternion.Identity : MathF.Abs(length - 1) > 1e-6f ? Quaternion.Normalize(value) : value;
            if (m_localRotation == value)
                return;
            m_localRotation = value;
            MarkMoved();
        }
    }

    public Vector3 localScale
    {
        get => m_localScale;
        set
        {
            if (m_localScale == value)
                return;
            m_localScale = value;
            MarkMoved();
        }
    }

    /// <summary>Degrees, applied about z, then x, then y.</summary>
    public Vector3 localEulerAngles
    {
        get => Maths.ToEuler(m_localRotation);
        set => localRotation = Maths.Euler(value);
    }

    public Vector3 position
    {
        get => matrix.Translation;
        set => localPosition = m_parent == null ? value : m_parent.ToLocal(value);
    }

    public Quaternion rotation
    {
        get
        {
            Settle();
            return m_rotation;
        }
        set => localRotation = m_parent == null ? value : Quaternion.Inverse(m_parent.rotation) * value;
    }

    public Vector3 eulerAngles
    {
        get => Maths.ToEuler(rotation);
        set => rotation = Maths.Euler(value);
    }

    /// <summary>The size in the world, along the object's own axes.</summary>
    public Vector3 scale
    {
        get
        {
            var m = matrix;
            var size = new Vector3(new Vector3(m.M11, m.M12, m.M13).Length(), new Vector3(m.M21, m.M22, m.M23).Length(), new Vector3(m.M31, m.M32, m.M33).Length());
            return m.GetDeterminant() < 0 ? size with { X = -size.X } : size;
        }
    }

    public Vector3 right => Vector3.Transform(Vector3.UnitX, rotation);
    public Vector3 up => Vector3.Transform(Vector3.UnitY, rotation);
    public Vector3 forward => Vector3.Transform(Vector3.UnitZ, rotation);

    /// <summary>From the object's own space to the world.</summary>
    public Matrix4x4 matrix
    {
        get
        {
            Settle();
            return m_matrix;
        }
    }

    /// <summary>
    /// Where to draw it. What a body moves is drawn between its last two steps, as far as the frame is between them; everything
    /// else, and what the game has moved since, is drawn where it is.
    /// </summary>
    internal Matrix4x4 drawMatrix
    {
        get
        {
            for (var t = this; !ReferenceEquals(t, null); t = t.m_parent)
            {
                if (!ReferenceEquals(t.m_body, null))
                    return t.m_body.TryGetDrawnMove(out var move) ? matrix * move : matrix;
            }
            return matrix;
        }
    }

    public Vector3 ToWorld(Vector3 point) => Vector3.Transform(point, matrix);

    public Vector3 ToLocal(Vector3 point) =>
        Matrix4x4.Invert(matrix, out var inverse) ? Vector3.Transform(point, inverse) : Vector3.Zero;

    public void SetPose(Vector3 position, Quaternion rotation)
    {
        this.position = position;
        this.rotation = rotation;
    }

    /// <summary>Hangs it under another parent, as the last child.</summary>
    /// <param name="keepWorld">Stay where it is in the world, or keep the numbers relative to the parent.</param>
    public void SetParent(Transform? newParent, bool keepWorld = true)
    {
        // Nothing can hang under what is destroyed.
        if (newParent == null)
            newParent = null;
        if (ReferenceEquals(m_parent, newParent))
            return;
        if (newParent != null && newParent.IsIn(this))
            throw new ArgumentException($"{name} can't hang under {newParent.name}, which hangs under it.");
        var (world, turn, size) = keepWorld ? (position, rotation, scale) : default;
        var wasActive = sceneObject.activeInHierarchy;
        MarkArrangement();
        if (ReferenceEquals(m_parent, null))
            sceneObject.m_scene?.m_roots.Remove(sceneObject);
        else
            m_parent.m_children.Remove(this);
        m_parent = newParent;
        if (newParent == null)
            (sceneObject.m_scene = Scene.active).m_roots.Add(sceneObject);
        else
            newParent.m_children.Add(this);
        MarkArrangement();
        MarkMoved();
        if (keepWorld)
        {
            var parentSize = newParent == null ? Vector3.One : newParent.scale;
            localScale = new(Divide(size.X, parentSize.X), Divide(size.Y, parentSize.Y), Divide(size.Z, parentSize.Z));
            SetPose(world, turn);
        }
        var isActive = sceneObject.activeInHierarchy;
        if (isActive && !wasActive)
            Lifecycle.Activate(sceneObject);
        else if (wasActive && !isActive)
            Lifecycle.Deactivate(sceneObject);

        static float Divide(float a, float b) => b == 0 ? 0 : a / b;
    }

    public int siblingIndex
    {
        get => ReferenceEquals(m_parent, null) ? sceneObject.m_scene!.m_roots.IndexOf(sceneObject) : m_parent.m_children.IndexOf(this);
        set
        {
            if (ReferenceEquals(m_parent, null))
                Move(sceneObject.m_scene!.m_roots, sceneObject, value);
            else
                Move(m_parent.m_children, this, value);
            MarkArrangement();

            static void Move<T>(List<T> siblings, T one, int index)
            {
                siblings.Remove(one);
                siblings.Insert(Math.Clamp(index, 0, siblings.Count), one);
            }
        }
    }

    public void SetAsFirstSibling() => siblingIndex = 0;
    public void SetAsLastSibling() => siblingIndex = int.MaxValue;

    public Transform GetChild(int index) => m_children[index];

    public T? Get<T>() where T : class => sceneObject.Get<T>();

    public void DestroyChildren()
    {
        foreach (var child in m_children.ToArray())
            child.Destroy();
    }

    public override void Destroy(float delay = 0) => sceneObject.Destroy(delay);
    public override void DestroyNow() => sceneObject.DestroyNow();
    public override string ToString() => name;

    /// <summary>It is the other one, or hangs somewhere below it.</summary>
    internal bool IsIn(Transform other)
    {
        var t = this;
        while (!ReferenceEquals(t, null) && !ReferenceEquals(t, other))
            t = t.m_parent;
        return !ReferenceEquals(t, null);
    }

    /// <summary>What the parent's arranger must know of: order, activity, size.</summary>
    internal virtual void MarkArrangement() { }

    protected internal void MarkMoved()
    {
        MarkStale();
        foreach (var child in m_children)
            child.MarkParentMoved();
    }

    internal void MarkStale()
    {
        m_isStale = true;
        m_version++;
    }

    // Everything below a stale transform that was already told needs no second telling.
    void MarkParentMoved()
    {
        if (m_isStale)
        {
            m_version++;
            return;
        }
        MarkMoved();
    }

    void Settle()
    {
        if (!PrepareSettle() && !m_isStale)
            return;
        m_isStale = false;
        m_matrix = Matrix4x4.CreateScale(m_localScale) * Matrix4x4.CreateFromQuaternion(m_localRotation) * Matrix4x4.CreateTranslation(localPosition);
        m_rotation = m_localRotation;
        if (ReferenceEquals(m_parent, null))
            return;
        m_matrix *= m_parent.matrix;
        m_rotation = m_parent.m_rotation * m_localRotation;
    }

    /// <summary>Lets a rectangle settle its ancestors' arrangement first. True when its place may have changed by that.</summary>
    protected virtual bool PrepareSettle() => false;
}

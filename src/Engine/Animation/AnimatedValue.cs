/*
 * Lets an animator write numbers to a property without knowing which one it is. Bind picks a
 * subclass for the target's kind, and that subclass reads the resting value as it is created, so
 * binding has to come before the first Set. The animator then calls Set with the combined value of
 * a state's tracks, and Rest for what a new state doesn't move. Position, rotation, size and scale
 * are relative to the resting value; the other kinds replace it.
 */
using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>A property of a living object that an animator moves, and how it was before.</summary>
abstract class AnimatedValue(EngineObject owner)
{
    /// <summary>
    /// The animator checks this before Set and Rest; once it is false, the next state entered binds
    /// the target again.
    /// </summary>
    internal bool isAlive => owner != null;

    internal abstract void Set(Vector4 value);

    /// <summary>Back to how the template had it.</summary>
    internal abstract void Rest();

    /// <summary>Null when the object lacks what is to be moved.</summary>
    internal static AnimatedValue? Bind(SceneObject root, AnimationTarget target)
    {
        var found = target.path.Length == 0 ? root : root.FindChild(target.path);
        if (found == null)
            return null;
        switch (target.kind)
        {
            case AnimationTarget.Kind.POSITION:
                return found.transform is RectTransform place ? new Place(place) : new Position(found.transform);
            case AnimationTarget.Kind.ROTATION:
                return new Rotation(found.transform);
            case AnimationTarget.Kind.SCALE:
                return new Scale(found.transform);
            case AnimationTarget.Kind.SIZE:
                return found.transform is RectTransform rectangle ? new Size(rectangle) : null;
            case AnimationTarget.Kind.OPACITY:
                var group = found.Get<CanvasGroup>();
                // A missing group is added, where size, color and fill give null for lack of what
                // they need.
                return new Opacity(group != null ? group : found.Add<CanvasGroup>());
            case AnimationTarget.Kind.COLOR:
                var graphic = found.Get<Graphic>();
                return graphic != null ? new Tint(graphic) : null;
            case AnimationTarget.Kind.ACTIVE:
                return new Activity(found);
            case AnimationTarget.Kind.FILL:
                return found.Get<IFillable>() is Component fillable ? new Fill(fillable, (IFillable)fillable) : null;
            default:
                return Number.Find(found, target.property);
        }
    }

    // Whoever else moves the object says where it rests from now on.
    sealed class Position(Transform transform) : AnimatedValue(transform)
    {
        Vector3 m_rest = transform.localPosition;
        /// <summary>
        /// What Set wrote last; a different value found later came from someone else.
        /// </summary>
        Vector3 m_last = transform.localPosition;

        /// <summary>
        /// Adding zero by way of Set keeps a move made by others; writing m_rest directly would
        /// undo it.
        /// </summary>
        internal override void Rest() => Set(default);

        internal override void Set(Vector4 value)
        {
            // Resting at X 2, a value of 1 writes 3. If other code then moves the object to 10,
            // the next Set takes 10 as the rest and writes 11; without this check it would pull
            // the object back to 3.
            if (transform.localPosition != m_last)
                m_rest = transform.localPosition;
            transform.localPosition = m_last = m_rest + new Vector3(value.X, value.Y, value.Z);
        }
    }

    /// <summary>
    /// Follows moves by others as Position does, but on the anchored position, and ignores the
    /// value's Z.
    /// </summary>
    sealed class Place(RectTransform rectangle) : AnimatedValue(rectangle)
    {
        Vector2 m_rest = rectangle.anchoredPosition;
        Vector2 m_last = rectangle.anchoredPosition;

        internal override void Rest() => Set(default);

        internal override void Set(Vector4 value)
        {
            if (rectangle.anchoredPosition != m_last)
                m_rest = rectangle.anchoredPosition;
            rectangle.anchoredPosition = m_last = m_rest + new Vector2(value.X, value.Y);
        }
    }

    sealed class Rotation(Transform transform) : AnimatedValue(transform)
    {
        readonly Quaternion m_rest = transform.localRotation;
        internal override void Rest() => transform.localRotation = m_rest;
        /// <summary>
        /// The animated turn is applied first and the resting one after it, so the angles count in
        /// the resting axes.
        /// </summary>
        internal override void Set(Vector4 value) => transform.localRotation = m_rest * Maths.Euler(value.X, value.Y, value.Z);
    }

    sealed class Scale(Transform transform) : AnimatedValue(transform)
    {
        readonly Vector3 m_rest = transform.localScale;
        internal override void Rest() => transform.localScale = m_rest;
        /// <summary>
        /// A factor for each axis: 0.5 on a resting 2 gives 1.
        /// </summary>
        internal override void Set(Vector4 value) => transform.localScale = m_rest * new Vector3(value.X, value.Y, value.Z);
    }

    sealed class Size(RectTransform rectangle) : AnimatedValue(rectangle)
    {
        readonly Vector2 m_rest = rectangle.sizeDelta;
        internal override void Rest() => rectangle.sizeDelta = m_rest;
        internal override void Set(Vector4 value) => rectangle.sizeDelta = m_rest + new Vector2(value.X, value.Y);
    }

    sealed class Opacity(CanvasGroup group) : AnimatedValue(group)
    {
        readonly float m_rest = group.alpha;
        internal override void Rest() => group.alpha = m_rest;
        /// <summary>
        /// Replaces the alpha; the resting one is not multiplied in.
        /// </summary>
        internal override void Set(Vector4 value) => group.alpha = value.X;
    }

    sealed class Tint(Graphic graphic) : AnimatedValue(graphic)
    {
        readonly Color m_rest = graphic.color;
        internal override void Rest() => graphic.color = m_rest;
        internal override void Set(Vector4 value) => graphic.color = new(value.X, value.Y, value.Z, value.W);
    }

    sealed class Activity(SceneObject thing) : AnimatedValue(thing)
    {
        readonly bool m_rest = thing.activeSelf;
        internal override void Rest() => thing.SetActive(m_rest);
        /// <summary>
        /// Keys blend like any number, so a linear run from 0 to 1 switches on just past its
        /// middle; 0.5 itself is still off.
        /// </summary>
        internal override void Set(Vector4 value) => thing.SetActive(value.X > 0.5f);
    }

    sealed class Fill(Component owner, IFillable fillable) : AnimatedValue(owner)
    {
        readonly float m_rest = fillable.fillAmount;
        internal override void Rest() => fillable.fillAmount = m_rest;
        internal override void Set(Vector4 value) => fillable.fillAmount = value.X;
    }

    sealed class Number(Component owner, Func<float> get, Action<float> set) : AnimatedValue(owner)
    {
        readonly float m_rest = get();
        internal override void Rest() => set(m_rest);
        internal override void Set(Vector4 value) => set(value.X);

        internal static Number? Find(SceneObject thing, string property)
        {
            if (property.Split('.') is not [var type, var name])
                return null;
            foreach (var component in thing.components)
            {
                // The type name has to match exactly, so a derived class is passed over; the
                // property may be inherited, but must be public, readable, writable and a float.
                if (component == null || component.GetType().Name != type || component.GetType().GetProperty(name) is not { CanRead: true, CanWrite: true } info || info.PropertyType != typeof(float))
                    continue;
                // Bound once to this component, so that Set calls a delegate and needs no
                // reflection in each frame.
                return new(component, info.GetMethod!.CreateDelegate<Func<float>>(component), info.SetMethod!.CreateDelegate<Action<float>>(component));
            }
            return null;
        }
    }
}

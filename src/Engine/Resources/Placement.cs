/*
 * Collects an object's placement from attribute texts and later writes it to a transform. Set
 * reads one attribute at a time, as an anchor name or as numbers, into fields that start with
 * usable defaults. Apply copies them over, and for a RectTransform first combines anchors,
 * margins, size and pivot. As that happens only in Apply, the attributes may come in any order.
 */
using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>Where a template puts an object: in its parent's rectangle, or in the world.</summary>
sealed class Placement
{
    Vector2 m_anchorMin = new(0.5f);
    Vector2 m_anchorMax = new(0.5f);
    Vector2 m_pivot = new(0.5f);
    Vector3 m_position;
    /// <summary>
    /// Null means that none was given: that makes 100 along a fixed axis, but nothing extra along a
    /// stretched one.
    /// </summary>
    Vector2? m_size;
    /// <summary>
    /// In the order near X, near Y, far X, far Y, where near is the side at anchor 0.
    /// </summary>
    Vector4 m_margins;
    Quaternion m_rotation = Quaternion.Identity;
    Vector3 m_scale = Vector3.One;

    /// <summary>It has what only rectangles have.</summary>
    internal bool isRectangle { get; private set; }

    /// <summary>False when the text can't be understood.</summary>
    internal bool Set(string attribute, string text)
    {
        // Noted before the text is read, so it holds even if the text is then refused.
        isRectangle |= attribute is "anchor" or "pivot" or "size" or "margins";
        if (attribute is "anchor" or "pivot" && FindAnchor(text) is (var min, var max))
        {
            if (attribute == "anchor")
                (m_anchorMin, m_anchorMax) = (min, max);
            else
                m_pivot = min;
            // A pivot is a single point: "topLeft" will do, but "stretch" spans a range and is
            // reported as not understood.
            return attribute == "anchor" || min == max;
        }
        if (!ValueReader.TryReadNumbers(text, out var n))
            return false;
        // The count of numbers is part of the choice, so a known attribute with a wrong count ends
        // in the default case, like an unknown one.
        switch (attribute, n.Length)
        {
            case ("anchor", 2):
                m_anchorMin = m_anchorMax = new(n[0], n[1]);
                return true;
            case ("anchor", 4):
                (m_anchorMin, m_anchorMax) = (new(n[0], n[1]), new(n[2], n[3]));
                return true;
            case ("pivot", 2):
                m_pivot = new(n[0], n[1]);
                return true;
            case ("position", 2 or 3):
                m_position = new(n[0], n[1], n.Length > 2 ? n[2] : 0);
                return true;
            case ("size", 1 or 2):
                // The last number is also the first when there is only one: "40" gives 40 by 40,
                // "40 20" gives 40 by 20.
                m_size = new(n[0], n[^1]);
                return true;
            case ("margins", 1 or 2):
                // Two numbers are the margins along X and along Y, each used on both sides.
                m_margins = new(n[0], n[^1], n[0], n[^1]);
                return true;
            case ("margins", 4):
                m_margins = new(n[0], n[1], n[2], n[3]);
                return true;
            case ("rotation", 1 or 3):
                // A single number turns the object about Z only.
                m_rotation = n.Length == 1 ? Maths.Euler(0, 0, n[0]) : Maths.Euler(n[0], n[1], n[2]);
                return true;
            case ("scale", 1 or 2 or 3):
                // One number scales all three axes; two leave Z at 1.
                m_scale = n.Length == 1 ? new(n[0]) : new(n[0], n[1], n.Length > 2 ? n[2] : 1);
                return true;
            default:
                return false;
        }
    }

    internal void Apply(Transform transform)
    {
        if (transform is RectTransform rectangle)
            Apply(rectangle);
        else
            transform.localPosition = m_position;
        transform.localRotation = m_rotation;
        transform.localScale = m_scale;
    }

    void Apply(RectTransform rectangle)
    {
        rectangle.anchorMin = m_anchorMin;
        rectangle.anchorMax = m_anchorMax;
        rectangle.pivot = m_pivot;
        var size = m_size ?? new(100);
        var position = new Vector2(m_position.X, m_position.Y);
        // Along a stretched axis the margins say how large it is, and a size is what comes on top.
        if (m_anchorMin.X != m_anchorMax.X)
            (size.X, position.X) = Stretch(m_margins.X, m_margins.Z, m_size?.X, m_pivot.X, position.X);
        if (m_anchorMin.Y != m_anchorMax.Y)
            (size.Y, position.Y) = Stretch(m_margins.Y, m_margins.W, m_size?.Y, m_pivot.Y, position.Y);
        rectangle.sizeDelta = size;
        rectangle.anchoredPosition = position;
        // Comes after the anchored position, and replaces only Z so that X and Y stay as that left
        // them.
        if (m_position.Z != 0)
            rectangle.localPosition = rectangle.localPosition with { Z = m_position.Z };
    }

    /// <summary>
    /// Margins shrink the size and move the pivot: by near at pivot 0, by minus far at pivot 1, and
    /// in proportion between. With near 10, far 30, no size, pivot 0.5 and position 0, the size is
    /// -40 and the position 0 + 10 - 40 * 0.5 = -10.
    /// </summary>
    static (float size, float position) Stretch(float near, float far, float? more, float pivot, float position) =>
        ((more ?? 0) - near - far, position + near - (near + far) * pivot);

    /// <summary>
    /// X runs from 0 at the left to 1 at the right, Y from 0 at the bottom to 1 at the top. Min and
    /// max differ only along stretched axes. Null sends Set on to read the text as numbers.
    /// </summary>
    static (Vector2 min, Vector2 max)? FindAnchor(string name) => name switch
    {
        "center" => Point(0.5f, 0.5f),
        "left" => Point(0, 0.5f),
        "right" => Point(1, 0.5f),
        "top" => Point(0.5f, 1),
        "bottom" => Point(0.5f, 0),
        "topLeft" => Point(0, 1),
        "topRight" => Point(1, 1),
        "bottomLeft" => Point(0, 0),
        "bottomRight" => Point(1, 0),
        "stretch" => (new(0, 0), new(1, 1)),
        "stretchTop" => (new(0, 1), new(1, 1)),
        "stretchMiddle" => (new(0, 0.5f), new(1, 0.5f)),
        "stretchBottom" => (new(0, 0), new(1, 0)),
        "stretchLeft" => (new(0, 0), new(0, 1)),
        "stretchCenter" => (new(0.5f, 0), new(0.5f, 1)),
        "stretchRight" => (new(1, 0), new(1, 1)),
        _ => null,
    };

    static (Vector2, Vector2) Point(float x, float y) => (new(x, y), new(x, y));
}

namespace Tumblebox;

/// <summary>A hole in the dark that holds what a lesson is about, wherever that is.</summary>
public sealed class TutorialSpotlight : Component
{
    /// <summary>The height of its picture, which is round at both ends.</summary>
    const float PICTURE_HEIGHT = 192;

    [Part] Picture m_edge = null!;

    /// <summary>How much is lit around a place.</summary>
    public float radius { get; set; } = 144;

    /// <summary>Lights two places of the screen and the way between them.</summary>
    public void Hold(Vector3 from, Vector3 to)
    {
        var way = from - to;
        rectTransform.size = new(way.Length() + 2 * radius, 2 * radius);
        transform.position = (from + to) / 2;
        transform.localEulerAngles = new(0, 0, MathF.Atan2(way.Y, way.X) * Maths.RAD_TO_DEG);
        m_edge.borderScale = 2 * radius / PICTURE_HEIGHT;
    }
}

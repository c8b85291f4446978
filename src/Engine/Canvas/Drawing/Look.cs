namespace Tumblebox.Engine;

/// <summary>What a graphic takes over from everything above it.</summary>
/// <param name="alpha">Opacity of all groups together.</param>
/// <param name="clip">What can be seen, in canvas units.</param>
/// <param name="light">Brighter or darker than drawn, as a button is under the finger.</param>
/// <param name="grey">From full colours, 0, to none, 1.</param>
/// <param name="sink">How far a pressed button has taken it down, in canvas units.</param>
/// <param name="squeeze">How much of that a plate's lip gives: only the button's own plate has its foot on the ground.</param>
/// <param name="goesOn">Whether it is also seen beside the screen; when nobody says so, what reaches across is.</param>
readonly record struct Look(float alpha, Rect clip, float light = 1, float grey = 0, float sink = 0, float squeeze = 0, bool? goesOn = null)
{
    /// <summary>A colour as it is seen: straight, not premultiplied, its opacity left alone.</summary>
    public Color Shade(Color color)
    {
        if (light == 1 && grey == 0)
            return color;
        var mean = (color.r * 0.3f + color.g * 0.59f + color.b * 0.11f) * grey;
        var rest = 1 - grey;
        return new((color.r * rest + mean) * light, (color.g * rest + mean) * light, (color.b * rest + mean) * light, color.a);
    }

    /// <summary>A colour as the graphics card takes it.</summary>
    public Color32 Premultiply(Color color)
    {
        color = Shade(color);
        var a = Maths.Clamp01(color.a) * alpha;
        return new Color(color.r * a, color.g * a, color.b * a, a);
    }
}

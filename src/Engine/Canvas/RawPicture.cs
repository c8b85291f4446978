namespace Tumblebox.Engine;

/// <summary>Shows a texture, or a part of it.</summary>
public sealed class RawPicture : Graphic
{
    public Texture? texture { get; set; }

    /// <summary>0 to 1 across the texture; more than 1 repeats it.</summary>
    public Rect part { get; set; } = new(0, 0, 1, 1);

    public bool preserveAspect { get; set; }

    internal override void Draw(CanvasPainter painter, in Look look)
    {
        var (area, matrix) = (rectTransform.rect, FindMatrix(look));
        if (preserveAspect && texture != null)
            area = area.Fit(new(texture.width, texture.height));
        if (texture == null)
            painter.AddArea(look, area, matrix, shownColor);
        else
            new PictureQuads(painter, look, texture, matrix, area, 1, shownColor, part.Intersect(new(0, 0, 1, 1)) != part).Add(area, part);
    }
}

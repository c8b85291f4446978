/*
 * Keeps a mesh in the rectangle's own space and paints it as quads. SetMesh copies its input and
 * replaces corners, triangles and bounds together; Draw then moves them to the canvas with the
 * current matrix, so moving the rectangle needs no new mesh.
 */
using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>Triangles of the game's own making, in the rectangle's own space.</summary>
public class MeshGraphic : Graphic
{
    /// <param name="texel">0 to 1 across the texture.</param>
    public readonly record struct Corner(Vector2 position, Color32 color, Vector2 texel = default);

    Corner[] m_corners = [];
    int[] m_triangles = [];
    Rect m_bounds;

    /// <summary>Plain colours when there is none.</summary>
    public Texture? texture { get; set; }

    /// <param name="triangles">Three places in the list of corners for each.</param>
    public void SetMesh(ReadOnlySpan<Corner> corners, ReadOnlySpan<int> triangles)
    {
        m_corners = corners.ToArray();
        m_triangles = triangles.ToArray();
        // Starts inside out, so that the first corner replaces both ends.
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var corner in corners)
            (min, max) = (Vector2.Min(min, corner.position), Vector2.Max(max, corner.position));
        m_bounds = Rect.FromCorners(min, max);
    }

    internal override void Draw(CanvasPainter painter, in Look look)
    {
        if (m_triangles.Length < 3)
            return;
        var matrix = FindMatrix(look);
        var ink = texture == null ? CanvasPainter.Ink.AREA : CanvasPainter.Ink.PICTURE;
        var room = painter.Add(ink, texture == null ? 0 : texture.gpu, look, CanvasPainter.Enclose(m_bounds, matrix), m_triangles.Length / 3);
        // Leftover indices are skipped, in step with the room asked for: 7 give 7 / 3 = 2
        // triangles, and i = 6 fails as 8 is not below 7.
        for (var i = 0; i + 2 < m_triangles.Length && !room.IsEmpty; i += 3)
        {
            // The corners run 0, 1, 2, 2: repeating the last fills the quad's four vertices
            // without adding area.
            for (var corner = 0; corner < 4; corner++)
            {
                var from = m_corners[m_triangles[i + Math.Min(corner, 2)]];
                var color = look.Premultiply((Color)from.color * shownColor);
                room[corner] = new(Vector2.Transform(from.position, matrix), from.texel, color, look.grey, 0);
            }
            room = room[4..];
        }
    }
}

using System.Diagnostics;

namespace Tumblebox.Engine;

/// <summary>Brings all pictures of a part of the scene to the graphics card ahead of use.</summary>
static class PicturesToCome
{
    static readonly TimeSpan MOST_A_FRAME = TimeSpan.FromMilliseconds(8);

    /// <summary>Does as much as a frame has time for; false when there is more to do.</summary>
    internal static bool Bring(Transform root) => Bring(root, Stopwatch.GetTimestamp());

    static bool Bring(Transform parent, long start)
    {
        var areThere = true;
        foreach (var component in parent.sceneObject.components)
        {
            var texture = component is Picture picture ? picture.sprite?.texture : component is RawPicture raw ? raw.texture : null;
            // All begin to be unpacked at once, even if there is no time for them now.
            texture?.Expect();
            areThere &= texture == null || Stopwatch.GetElapsedTime(start) < MOST_A_FRAME && texture.TryBring();
        }
        foreach (var child in parent.m_children)
        {
            if (child.sceneObject.activeSelf)
                areThere &= Bring(child, start);
        }
        return areThere;
    }
}

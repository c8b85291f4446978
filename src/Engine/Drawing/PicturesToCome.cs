using System.Diagnostics;

namespace Tumblebox.Engine;

/// <summary>Brings all pictures of a part of the scene to the graphics card ahead of use.</summary>
static class PicturesToCome
{
    static readonly TimeSpan MOST_A_FRAME = TimeSpan.FromMilliseconds(8);

    static int m_busyAt;

    /// <summary>Some have not come in this frame: a picture of the world would have to wait for all of them at once.</summary>
    internal static bool areAwaited => m_busyAt == Time.frame;

    /// <summary>Does as much as a frame has time for; false when there is more to do.</summary>
    internal static bool Bring(Transform root)
    {
        // Whoever asks for the first time has just made what is to be seen, and that was enough for one frame.
        var hasBegun = m_busyAt == Time.frame - 1;
        var areThere = Bring(root, Stopwatch.GetTimestamp()) && hasBegun && (Camera.main == null || root.sceneObject.GetInChildren<Renderer>() == null || Camera.main.view.MakeRoom());
        if (!areThere)
            m_busyAt = Time.frame;
        return areThere;
    }

    static bool Bring(Transform parent, long start)
    {
        var areThere = true;
        foreach (var component in parent.sceneObject.components)
        {
            var texture = component switch
            {
                Picture picture => picture.sprite?.texture,
                RawPicture raw => raw.texture,
                Renderer renderer => renderer.material.GetTexture("_MainTex"),
                _ => null,
            };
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

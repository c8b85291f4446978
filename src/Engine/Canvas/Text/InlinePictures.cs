namespace Tumblebox.Engine;

/// <summary>The small pictures that stand in texts, by their names below "Textures/Inline/".</summary>
static class InlinePictures
{
    static Dictionary<string, Sprite?>? m_pictures;

    internal static Sprite? Find(string name)
    {
        m_pictures ??= [];
        if (m_pictures.TryGetValue(name, out var picture))
            return picture;
        picture = Resources.Load<Sprite>("Textures/Inline/" + name);
        if (picture == null)
            Log.Warning($"There is no inline picture {name}.");
        return m_pictures[name] = picture;
    }
}

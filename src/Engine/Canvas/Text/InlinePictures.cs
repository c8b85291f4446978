namespace Tumblebox.Engine;

/// <summary>The small pictures that stand in texts, by their names below "Textures/Inline/".</summary>
static class InlinePictures
{
    const int FIRST_EMOJI = 0x2300;

    static Dictionary<string, Sprite?>? m_pictures;
    static Dictionary<int, Sprite?>? m_emoji;

    /// <summary>The picture that stands for a character; null for a letter like any other.</summary>
    internal static Sprite? FindEmoji(int character)
    {
        if (character < FIRST_EMOJI)
            return null;
        m_emoji ??= [];
        if (!m_emoji.TryGetValue(character, out var picture))
            m_emoji[character] = picture = Resources.Load<Sprite>($"Textures/Emoji/{character:x}");
        return picture;
    }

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

namespace Tumblebox.Engine;

/// <summary>An attribute as it was written, and where.</summary>
readonly record struct TemplateText(string value, string file, int line);

/// <summary>Attributes by name. Whoever inherits some shares them until it says one of its own: of a screen's thousands most never do.</summary>
struct TemplateTexts
{
    Dictionary<string, TemplateText>? m_texts;
    bool m_isShared;

    internal readonly int count => m_texts?.Count ?? 0;

    public readonly Dictionary<string, TemplateText>.Enumerator GetEnumerator() => (m_texts ?? []).GetEnumerator();

    internal void Set(string name, in TemplateText text) => Own()[name] = text;

    /// <summary>What is already said here stays.</summary>
    internal void Inherit(ref TemplateTexts other)
    {
        if (other.count == 0)
            return;
        if (count == 0)
        {
            other.m_isShared = true;
            this = other;
            return;
        }
        var own = Own();
        foreach (var (name, text) in other)
            own.TryAdd(name, text);
    }

    Dictionary<string, TemplateText> Own()
    {
        if (m_isShared || m_texts == null)
            (m_texts, m_isShared) = (m_texts == null ? [] : new(m_texts), false);
        return m_texts;
    }
}

namespace Tumblebox;

/// <summary>Groups of players that the advertising network may tell apart.</summary>
public sealed class Segmentation
{
    Segmentation(Dictionary<string, object?> segments) => Segments = segments;

    public IReadOnlyDictionary<string, object?> Segments { get; }

    public string ToJson() => JSONUtils.GetJSON(Segments).ToString();

    public sealed class Builder
    {
        readonly Dictionary<string, object?> m_segments = [];

        public Segmentation Build() => new(m_segments);
    }
}

/*
 * Turns the attributes of one XML element into numbers, flags, ranges, colours and sampled curves.
 * Each reading goes through Text, which notes the name, so that End can tell attributes that were
 * asked for from the rest. A caller therefore reads all it knows first and calls End last. Text
 * that cannot be parsed ends in an InvalidDataException from Fault, with file and line.
 */
using System.Globalization;
using System.Xml;
using System.Xml.Linq;

namespace Tumblebox.Engine;

/// <summary>Reads an element's attributes and complains of those that nobody asked for: they are misspelt.</summary>
sealed class AttributeReader(string file, XElement element)
{
    readonly HashSet<string> m_known = [];

    public string Text(string name, string otherwise = "")
    {
        // Noted even when the attribute is absent, since asking is what makes a name known.
        m_known.Add(name);
        return element.Attribute(name)?.Value ?? otherwise;
    }

    public float Number(string name, float otherwise = 0) => Text(name) is { Length: > 0 } text ? Parse(name, text) : otherwise;

    public bool Flag(string name) => Text(name) == "true";

    /// <summary>"3" or "2..5".</summary>
    public Between Between(string name, float otherwise = 0)
    {
        if (Text(name) is not { Length: > 0 } text)
            return new(otherwise, otherwise);
        // "2..5" gives two parts; "3" gives one, which is both first and last, so both ends are 3.
        var parts = text.Split("..");
        return new(Parse(name, parts[0]), Parse(name, parts[^1]));
    }

    /// <summary>Values along a life, such as "0 1 0.2", evenly spread unless a time stands before them: "0:0 0.1:1 1:0".</summary>
    public T[] Along<T>(string name, T otherwise, Func<string, T> parse, Func<T, T, float, T> mix)
    {
        const int SAMPLES = 64;
        var along = new T[SAMPLES];
        Array.Fill(along, otherwise);
        var words = Text(name).Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words.Length == 0)
            return along;
        // Without times, "0 1 0.2" gets 0, 0.5 and 1. A single word gets 0, as its spacing would
        // divide by zero.
        var keys = words.Select((word, i) =>
        {
            var parts = word.Split(':');
            return (time: parts.Length == 2 ? Parse(name, parts[0]) : words.Length == 1 ? 0 : (float)i / (words.Length - 1), value: parse(parts[^1]));
        }).ToArray();
        for (var i = 0; i < SAMPLES; i++)
        {
            var time = i / (SAMPLES - 1f);
            // The first key at or after this time, so times must ascend. For "0 1 0.2", sample 16
            // is at 0.254 and is mixed 0.508 of the way from 0 to 1. Before the first key and
            // after the last their values hold.
            var next = Array.FindIndex(keys, k => k.time >= time);
            along[i] = next == 0 ? keys[0].value
                : next < 0 ? keys[^1].value
                : mix(keys[next - 1].value, keys[next].value, (time - keys[next - 1].time) / (keys[next].time - keys[next - 1].time));
        }
        return along;
    }

    public float[] Along(string name, float otherwise) => Along(name, otherwise, text => Parse(name, text), static (a, b, t) => a + (b - a) * t);

    public Color[] Colors(string name) => [.. Text(name, "#fff").Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(text => ParseColor(name, text))];

    public Color ParseColor(string name, string text) => Color.TryParseHex(text, out var color) ? color : throw Fault($"{name}: \"{text}\" is no colour");

    public void End()
    {
        var unknown = element.Attributes().FirstOrDefault(a => !m_known.Contains(a.Name.LocalName));
        if (unknown != null)
            throw Fault($"there is no \"{unknown.Name}\"");
    }

    float Parse(string name, string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : throw Fault($"{name}: \"{text}\" is no number");

    /// <summary>
    /// The line number is there only if the document was loaded with LoadOptions.SetLineInfo;
    /// otherwise it is 0.
    /// </summary>
    InvalidDataException Fault(string what) => new($"{file}({((IXmlLineInfo)element).LineNumber}): {what}.");
}

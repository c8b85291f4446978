using System.Text;

namespace Tumblebox.Engine;

/// <summary>
/// The text of a shader, from "Shaders/{name}.glsl". One file holds both stages, told apart by VERTEX and FRAGMENT, for all
/// tiers of quality. #include takes over another file, once; #pragma says how the engine should draw with it.
/// </summary>
sealed class ShaderSource
{
    readonly StringBuilder m_text = new();
    readonly HashSet<string> m_included = [];

    public ShaderSource(string name) => Include(name);

    /// <summary>The material's value that each object has of its own.</summary>
    public string colorName { get; private set; } = "_Color";

    /// <summary>What is behind shows through.</summary>
    public bool isBlended { get; private set; }

    /// <summary>The colour of a rim around the object; clear for none.</summary>
    public Color outline { get; private set; } = Color.clear;

    public GpuShader Compile(string name, Quality quality)
    {
        var text = m_text.ToString();
        var head = $"#define LOW 1\n#define MEDIUM 2\n#define HIGH 3\n#define QUALITY {(int)quality}\n#define ";
        return new GpuShader(name, head + "VERTEX\n" + text, head + "FRAGMENT\n" + text);
    }

    void Include(string name)
    {
        if (!m_included.Add(name))
            return;
        var file = Folders.Find($"Shaders/{name}.glsl") ?? throw new FileNotFoundException($"There is no shader {name}.");
        foreach (var line in File.ReadLines(file))
        {
            var words = line.Split(' ', 2);
            if (words[0] == "#include")
                Include(words[1].Trim('"'));
            else if (words[0] == "#pragma")
                Read(words[1].Split(' '));
            else
                m_text.Append(line).Append('\n');
        }
    }

    void Read(string[] words)
    {
        if (words[0] == "color")
            colorName = words[1];
        else if (words[0] == "blend")
            isBlended = true;
        else if (words[0] == "outline")
            outline = new(Number(words[1]), Number(words[2]), Number(words[3]));
        else
            throw new InvalidDataException($"A shader asks for an unknown \"{words[0]}\".");

        static float Number(string text) => float.Parse(text, System.Globalization.CultureInfo.InvariantCulture);
    }
}

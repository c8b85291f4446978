namespace Tumblebox.Tests;

/// <summary>A catalogue of small blocks, in place of the game's own toys: levels can be played without any art.</summary>
static class PlainToys
{
    static readonly string[] IDS =
        ["pea", "nut", "banana", "shark", "number9", "textI", "grape", "violin", "textW", "orange", "apple", "candy", "lipstick", "panda"];

    public static void Write()
    {
        var entries = IDS.Select(static id => $$"""{"id": "{{id}}", "templatePath": "Items/plain"}""");
        Write("JSON/Items.json", $$"""{"items": [{{string.Join(',', entries)}}]}""");
        Write("Items/plain.xml", """<Body name="Toy" layer="Item"><BoxCollider size="0.6 0.4 0.5"/></Body>""");
    }

    static void Write(string path, string text) => SafeFile.Write(Path.Combine(Folders.streaming, path), text);
}

namespace Tumblebox.Tests;

/// <summary>
/// A catalogue of small blocks and two levels, in place of the game's own: levels can be played without any art, and tuning them
/// breaks no test.
/// </summary>
static class PlainToys
{
    static readonly string[] IDS =
        ["pea", "nut", "banana", "shark", "number9", "textI", "grape", "violin", "textW", "orange", "apple", "candy", "lipstick", "panda", "clock", "lightningBolt"];

    public static void Write()
    {
        var entries = IDS.Select(static id => $$"""{"id": "{{id}}", "type": "{{id}}", "templatePath": "Items/plain"}""");
        TestFolders.Write("JSON/Items.json", $$"""{"items": [{{string.Join(',', entries)}}]}""");
        TestFolders.Write("Items/plain.xml", """<Body name="Toy" layer="Item"><BoxCollider size="0.6 0.4 0.5"/></Body>""");
        TestFolders.Write("JSON/UI/Screens.json", """{"screens": {"game": {"prefab": "Prefabs/UI/Screens/GameScreen", "create": "show"}, "splash": {"prefab": "Test/Splash", "create": "show"}}}""");
        TestFolders.Write("Test/Splash.xml", "<Canvas><ProbeScreen/></Canvas>");
        TestFolders.Write("JSON/Levels.json", """{"id": "plain", "count": 2, "pathFormat": {"normal": "JSON/Levels/normal{0}.json", "easy": "JSON/Levels/easy{0}.json"}}""");
        TestFolders.Write("JSON/FinalLoopLevelsGroup.json", """{"0": [1, 2], "1": [1, 2], "2": [1, 2], "4": [1, 2], "9": [1, 2]}""");
        for (var number = 1; number <= 2; number++)
        {
            TestFolders.Write($"JSON/Levels/normal{number}.json", """{"duration": 60, "goals": [[{"id": "apple"}, {"id": "pea"}], [{"id": "nut"}]], "board": []}""");
            TestFolders.Write($"JSON/Levels/easy{number}.json", """{"duration": 90, "goals": [[{"id": "apple"}]], "board": []}""");
        }
    }
}

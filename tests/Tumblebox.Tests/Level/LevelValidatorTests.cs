namespace Tumblebox.Tests;

public sealed class LevelValidatorTests
{
    const string APPLE = """{"id": "apple"}""";

    public LevelValidatorTests()
    {
        new HeadlessHost().Start(static () =>
        {
            var types = new Dictionary<string, string>
            {
                ["apple"] = "normal", ["pear"] = "normal", ["court"] = "reserved", ["bomb"] = "colorBomb", ["chestKeyS"] = "key", ["chestKeyL1"] = "key",
                ["chestKeyL2"] = "key", ["chestKeyL3"] = "key", ["pinataBat"] = "bat", ["dynamite"] = "dynamite", ["detonator"] = "detonator", ["clock"] = "clock",
            };
            TestFolders.Write("JSON/Items.json", $$"""{"items": [{{string.Join(',', types.Select(t => $$"""{"id": "{{t.Key}}", "type": "{{t.Value}}", "tags": ["{{t.Value}}"]}"""))}}]}""");
            TestFolders.Write("JSON/Shapes.json", """{"shapes": [{"id": "halves", "templatePath": "Prefabs/halves"}, {"id": "old", "type": "reserved", "templatePath": "Prefabs/halves"}]}""");
            TestFolders.Write("Prefabs/halves.xml", """<Object name="halves"><BoxCollider name="Area1"/><BoxCollider name="Area2"/></Object>""");
            var managers = new SceneObject("Managers");
            managers.Add<ItemManager>().Init();
            managers.Add<ShapeManager>().Init();
        });
    }

    [Theory]
    [InlineData("""{"goals": []}""", "ERROR No goal waves defined")]
    [InlineData("""{"goals": [[{"id": "apple"}, {"id": "pear"}, {"id": "apple"}, {"id": "pear"}, {"id": "apple"}, {"id": "pear"}]]}""", "ERROR Too many items in goal wave")]
    [InlineData("""{"goals": [[{"id": "!fish"}, {"id": "plum"}, {"id": "clock"}]]}""",
        "ERROR Undefined tag in goals: 'fish'", "ERROR Undefined item in goals: 'plum'", "ERROR Special item in goals: 'clock'")]
    [InlineData("""{"goals": [[{"id": "?"}]], "superEase": 5}""", "INFO Goals contain random item (deprecated)", "INFO Ease threshold larger than Super Ease")]
    [InlineData("""{"goals": [[{"id": "apple", "count": 250}]], "board": [{"id": "pear", "count": 51}]}""", "ERROR Too many items: 301 defined, maximum is 300.")]
    [InlineData("""{"goals": [[{"id": "apple", "count": 2147483647}]], "board": [{"id": "pear", "count": 2147483647}, {"id": "pear", "count": -2147483647}]}""",
        "ERROR Too many items: 4294967294 defined, maximum is 300.")]
    [InlineData("""{"goals": [[{"id": "apple"}]], "board": [{"id": "apple", "modifier": "eliminator"}, {"id": "clock", "modifier": "spammer"}, {"id": "!normal", "modifier": "eliminator"}]}""",
        "ERROR Eliminator item also appears in goals: 'apple'", "ERROR Special item marked as spammer: 'clock'", "ERROR Eliminator defined on tag or random: '!normal'")]
    [InlineData("""{"goals": [[{"id": "!normal"}]], "board": [{"id": "apple", "modifier": "eliminator"}]}""", "ERROR Eliminator item also appears in goals: 'apple'")]
    [InlineData("""{"goals": [[{"id": "apple"}]], "board": [{"id": "court"}, {"id": "bomb", "count": 21}]}""",
        "ERROR Reserved item in board: 'court'", "ERROR Too many color bombs: 21 defined, maximum is 9.", "WARNING 21 Color Bomb elements in level. Maximum is 20.")]
    [InlineData("""{"goals": [[{"id": "apple", "container": "smallChest"}]], "board": [{"id": "chestKeyS", "count": 2}]}""", "WARNING Redundant small chest key")]
    [InlineData("""{"goals": [[{"id": "apple", "container": "smallChest"}, {"id": "pear", "container": "pinata2"}]]}""",
        "ERROR Small chest requires key item 'chestKeyS'", "ERROR Piñata requires at least one bat item", "ERROR Unsolvable level: All keys inside piñatas, all bats inside chests")]
    [InlineData("""{"goals": [[{"id": "apple", "container": "pinata1"}]], "board": [{"id": "pinataBat", "container": "pinata2"}]}""", "ERROR Unsolvable level: No bat can be reached")]
    [InlineData("""
        {"goals": [[{"id": "apple", "container": "largeChest"}]],
        "board": [{"id": "chestKeyL1", "container": "pinata1"}, {"id": "chestKeyL2"}, {"id": "chestKeyL3"}, {"id": "pinataBat", "container": "largeChest"}]}
        """, "ERROR Unsolvable level: No bat can be reached")]
    [InlineData("""{"goals": [[{"id": "apple"}]], "board": [{"id": "dynamite", "container": "crate"}, {"id": "pinataBat"}]}""",
        "ERROR Dynamite placed inside a container", "ERROR Redundant piñata bat item", "ERROR Dynamite requires at least one detonator item")]
    [InlineData("""{"goals": [[{"id": "apple", "shape": 3}]], "shape": {"id": "halves"}}""", "ERROR Goal item 'apple' assigned to an unsupported shape area (#3)")]
    [InlineData("""{"goals": [[{"id": "apple"}]], "board": [{"id": "pear", "shape": 1}]}""", "ERROR Board item 'pear' is assigned to an area but no shape is defined")]
    [InlineData("""{"goals": [[{"id": "apple", "container": "mysteryBox3"}]], "shape": {"id": "old"}}""",
        "WARNING Level uses reserved shape: 'old'", "ERROR Levels with shapes may not contain mystery boxes")]
    [InlineData("""{"goals": [[{"id": "apple"}]], "cannons": {"count": 1, "item": "clock"}}""", "ERROR Cannons may not fire special items (clock)")]
    public void EachFaultIsNamed(string level, params string[] issues)
    {
        var properties = new LevelProperties(JsonNode.Parse(level));
        List<ValidationIssue> found = [];
        Assert.False(LevelValidator.Validate(Level.Mode.STANDARD, "", 0, Level.Difficulty.NORMAL, properties, found, false, ValidationIssue.Severity.INFO));
        Assert.Equal(issues, found.Select(issue => $"{issue.severity} {issue.description}"));
        Assert.Equal(!issues.Any(issue => issue.StartsWith("ERROR", StringComparison.Ordinal)), LevelValidator.IsValid(properties));
    }

    [Fact]
    public void SixKindsOfElementsAreTooMany()
    {
        var containers = new[] { "crate", "cage", "smallChest", "mysteryBox1", "pinata1" }.Select(c => $$"""{"id": "pear", "container": "{{c}}"}""");
        var board = string.Join(',', [.. containers, """{"id": "chestKeyS"}""", """{"id": "pinataBat"}"""]);
        Assert.True(LevelValidator.IsValid(Read(board)));
        Assert.False(LevelValidator.IsValid(Read(board + """,{"id": "pear", "modifier": "spammer"}""")));

        static LevelProperties Read(string board) => new(JsonNode.Parse($$"""{"goals": [[{{APPLE}}]], "board": [{{board}}]}"""));
    }
}

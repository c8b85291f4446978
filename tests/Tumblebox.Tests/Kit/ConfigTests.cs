namespace Tumblebox.Tests;

public sealed class ConfigTests : IDisposable
{
    readonly TestFolders m_folders;

    public ConfigTests()
    {
        // No game of before adds its remote values.
        new HeadlessHost().Start(static () => { });
        m_folders = new();
        Config.Load("missing.json", false);
    }

    public void Dispose() => m_folders.Dispose();

    void Load(string json, bool append = false)
    {
        m_folders.WriteAsset("JSON/Test.json", json);
        Assert.True(Config.Load("JSON/Test.json", append));
    }

    [Fact]
    public void DocumentsAreFlattenedAndLieOnTopOfEachOther()
    {
        Load("""{"a": {"b": 2, "#note": 1, "//old": {"c": 1}, "": 3}, "x": null, "list": [1, "2", {}]}""");
        Assert.Equal(["a.b", "list"], Config.rawEntries.Keys);
        Assert.Equal(7, Config.GetValue("x", 7));
        Assert.Equal([1, 2, 0], Config.GetArray<int>("list")!);
        Assert.Same(Config.GetArray<int>("list"), Config.GetArray<int>("list"));

        Load("""{"a": {"b": {"c": 1}}, "list": [5]}""", true);
        Assert.Equal((2, 1), (Config.GetValue("a.b", 0), Config.GetValue("a.b.c", 0)));
        Assert.Equal([5], Config.GetArray<int>("list")!);

        Assert.False(Config.Load("missing.json", false));
        Assert.True(Config.loaded && Config.rawEntries.Count == 0);
    }

    [Theory]
    [InlineData("0", 0, true, "0")]
    [InlineData("2.9", 2, true, "2.9")]
    [InlineData("-2.9", -2, true, "-2.9")]
    [InlineData("\"abc\"", 0, true, "abc")]
    [InlineData("\" FALSE \"", 0, false, " FALSE ")]
    [InlineData("\"\"", 0, false, "")]
    [InlineData("\"1e2\"", 100, true, "1e2")]
    [InlineData("true", 0, true, "True")]
    [InlineData("[1]", 0, false, "")]
    public void WhatIsThereIsConvertedNotReplaced(string json, int whole, bool flag, string text)
    {
        Load($"{{\"x\": {json}}}");
        Assert.Equal((whole, flag, text), (Config.GetValue("x", 7), Config.GetValue("x", !flag), Config.GetValue("x", "default")));
    }

    [Fact]
    public void VectorsWithAWrongPartGiveTheDefault()
    {
        Load("""{"good": "1,2.5", "short": "1", "bad": "1,x", "color": "1,0,0"}""");
        Assert.Equal(new Vector2(1, 2.5f), Config.GetValue("good", Vector2.One));
        Assert.Equal(Vector2.Zero, Config.GetValue("short", Vector2.One));
        Assert.Equal(Vector2.One, Config.GetValue("bad", Vector2.One));
        Assert.False(Config.ContainsValue<Vector2>("bad"));
        Assert.Equal(Color.red, Config.GetValue("color", Color.white));
        Assert.Throws<NotSupportedException>(() => Config.GetValue("good", 1.0));
    }

    [Fact]
    public void ValuesCanBeSetFromOutside()
    {
        var changed = new List<string>();
        void Note(string key) => changed.Add(key);
        Config.OnEntryChanged += Note;
        Load("""{"x": 2.5}""");

        Assert.Equal(2, Config.GetValue("x", 0));
        Assert.True(Config.SetValue("x", 1.5f));
        Assert.Equal((2, 1.5f), (Config.GetValue("x", 0), Config.GetValue("x", 0f)));

        Assert.True(Config.Set("x", 3L));
        Assert.Equal(3f, Config.GetValue("x", 0f));
        Assert.Throws<OverflowException>(() => Config.Set("x", 3_000_000_000L));
        Assert.Equal(3, Config.GetValue("x", 0));
        Assert.True(Config.Set("list", new[] { 0.5 }));
        Assert.Equal([0.5f], Config.GetArray<float>("list")!);
        Assert.False(Config.Set("x", null) || Config.Set("", 1) || Config.Set("x", new object()) || Config.SetValue("x", 1.0));

        Assert.Equal(["x", "x", "list"], changed);
        Config.OnEntryChanged -= Note;
    }

    [Theory]
    [InlineData("0", 0.5f)]
    [InlineData("-3", 0.5f)]
    [InlineData("1e30", 3f)]
    [InlineData("\"0.1\"", 0.5f)]
    [InlineData("\"1.5\"", 1.5f)]
    [InlineData("false", 0.5f)]
    [InlineData("2", 2f)]
    public void NumbersStayWithinTheirLimitsWhereverTheyComeFrom(string json, float expected)
    {
        m_folders.WriteAsset("JSON/Config/Limits.json", """{"#": "A note.", "game.time*": [0.5, 3], "*": [0, 100]}""");
        Load("""{"game": {"timeMultiplier": 1, "prices": [5, 10]}}""");
        Load($$"""{"game": {"timeMultiplier": {{json}}, "prices": [-5, 10] } }""", append: true);
        Assert.Equal(expected, Config.GetValue("game.timeMultiplier", 0f));
        Assert.Equal([0, 10], Config.GetArray<int>("game.prices")!);

        var sent = JsonNode.Parse(json);
        Load("""{"game": {"timeMultiplier": 1}}""");
        Config.Set("game.timeMultiplier", sent.isString ? sent.asString : sent.isBoolean ? sent.asBool : sent.asDouble);
        Assert.Equal(expected, Config.GetValue("game.timeMultiplier", 0f));
    }
}

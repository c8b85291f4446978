namespace Tumblebox.Tests;

public class StringManagerTests : ViewsFixture
{
    const string INDEX = """
        {"languages": [
          {"id": "en", "nativeName": "English", "systemLanguage": "English", "files": ["Test/en1.json", "Test/en2.json"]},
          {"id": "de", "nativeName": "Deutsch", "systemLanguage": "German", "files": ["Test/de.json", "Test/missing.json"]}
        ]}
        """;

    static StringManager Init()
    {
        var manager = new SceneObject("Strings").Add<StringManager>();
        manager.Init();
        return manager;
    }

    public StringManagerTests()
    {
        TestFolders.Write("JSON/Strings/Strings.json", INDEX);
        TestFolders.Write("Test/en1.json", """{"hello": "Hello", "wow": "Wow ! Really ?", "lines": "one\\ntwo", "coins": "{0} coins"}""");
        TestFolders.Write("Test/en2.json", """{"hello": "Hi!"}""");
        TestFolders.Write("Test/de.json", """{"hello": "Hallo!", "coins": "{0} Münzen"}""");
    }

    [Theory]
    [InlineData("", "german", "de")]
    [InlineData("", "Klingon", "en")]
    [InlineData("en", "German", "en")]
    [InlineData("gone", "German", "en")]
    public void TakesThePlayersLanguageElseTheDevices(string chosen, string device, string id)
    {
        Profile.settings.general.language = chosen;
        host.language = device;
        Assert.True(Init().initialized);
        Assert.Equal(id, StringManager.currentLanguageID);
        Assert.Equal(chosen.Length == 0 ? id : chosen, Profile.settings.general.language);
    }

    [Fact]
    public void TextsAreReadyToBeShown()
    {
        Assert.Null(StringManager.GetString("hello"));
        Init();
        Assert.Equal("Hi!", StringManager.GetString("hello"));
        Assert.Equal("Wow<NOBR> !</NOBR> Really<NOBR> ?</NOBR>", StringManager.GetString("wow"));
        Assert.Equal("one\ntwo", StringManager.GetString("lines"));
        Assert.Equal("12500 coins", StringManager.FormatString("coins", 12500));
        StringManager.LoadLanguage("de");
        Assert.Equal("12500 Münzen", StringManager.FormatString("coins", 12500));
        Assert.Null(StringManager.FormatString("wow"));
        Assert.False(StringManager.LoadLanguage("xx"));
        Assert.Equal((null, "de"), (StringManager.GetString("hello"), StringManager.currentLanguageID));
    }

    [Fact]
    public void EveryTextOnViewChangesWithTheLanguage()
    {
        Init();
        var byID = Make("later", "hello");
        var byText = Make("hello", "");
        var unknown = Make("My own words", "");
        var hidden = Make("", "hello");
        hidden.sceneObject.SetActive(false);
        Assert.Equal(["Hi!", "Hi!", "My own words"], new[] { byID, byText, unknown }.Select(static l => l.text));
        StringManager.LoadLanguage("de");
        Assert.Equal(["Hallo!", "Hallo!", "My own words", "Hi!"], new[] { byID, byText, unknown, hidden }.Select(static l => l.text));
        hidden.sceneObject.SetActive(true);
        Assert.Equal("Hallo!", hidden.text);
        TextLocalization.Show(unknown, "coins", 1500);
        Assert.Equal("1500 Münzen", unknown.text);
        StringManager.LoadLanguage("en");
        Assert.Equal("1500 coins", unknown.text);

        static Label Make(string text, string id)
        {
            var made = new SceneObject("Label", onCanvas: true, active: false);
            var label = made.Add<Label>();
            label.text = text;
            made.Add<TextLocalization>().stringID = id;
            made.SetActive(true);
            return label;
        }
    }

    [Fact]
    public void TemplatesCanBeEditedWithoutAGame()
    {
        var made = new SceneObject("Label", onCanvas: true, active: false);
        var label = made.Add<Label>();
        label.text = "hello";
        var text = made.Add<TextLocalization>();
        text.CopyIDFromLabel();
        text.SetString();
        Assert.Equal(("hello", "Hi!"), (text.stringID, label.text));
        Assert.Null(made.Get<StringManager>());
    }

    [Fact]
    public void WithoutAnIndexNothingIsSaid()
    {
        Folders.assets = Folders.streaming;
        TestFolders.Write("JSON/Strings/Strings.json", "{");
        Assert.False(Init().initialized);
        Assert.Null(StringManager.GetString("hello"));
        Assert.Empty(host.errors);
    }
}

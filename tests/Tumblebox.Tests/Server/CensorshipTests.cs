namespace Tumblebox.Tests;

public class CensorshipTests
{
    [Theory]
    [InlineData("hello Darn you", false, false)]
    [InlineData("darn!", false, true)]
    [InlineData("d a r n", false, false)]
    [InlineData("hello 🎈", false, false)]
    [InlineData("hello 🎈", true, true)]
    public void WordsAndPatternsAreRefused(string text, bool allowEmoji, bool isValid)
    {
        using var folders = new TestFolders();
        folders.WriteAsset(Censorship.JSON_PATH, """{"bad_words": ["darn"], "bad_regex": ["d a+ r n"]}""");
        var filter = new Censorship();
        Assert.True(filter.IsValidText("darn"));
        filter.Load();
        Assert.Equal(isValid, filter.IsValidText(text, allowEmoji));
    }

    [Theory]
    [InlineData("de", "Wer spielt Fagott?", true)]
    [InlineData("en", "what a fagott", false)]
    [InlineData("fr", "Pardon pour le retard", true)]
    [InlineData("en", "you retard", false)]
    [InlineData("it", "oggi cime di rape", true)]
    [InlineData("es", "hola kike", true)]
    [InlineData("tr", "amina koy", false)]
    [InlineData("en", "Welcome amina", true)]
    [InlineData("en", "WELCOME AMINA", true)]
    [InlineData("tr", "SEN İBNE", false)]
    [InlineData("tr", "GERİZEKALI", false)]
    public void WhatIsHarmlessInThePlayersLanguagePasses(string language, string text, bool isValid)
    {
        new HeadlessHost().Start(() =>
        {
            Folders.assets = null;
            Profile.settings.general.language = language;
            new SceneObject("Texts").Add<StringManager>().Init();
            Censorship.instance.Load();
        });
        Assert.Equal(isValid, Censorship.instance.IsValidText(text));
    }
}

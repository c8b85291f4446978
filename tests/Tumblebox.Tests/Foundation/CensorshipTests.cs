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
}

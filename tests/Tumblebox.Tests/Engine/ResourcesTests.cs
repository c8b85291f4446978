namespace Tumblebox.Tests;

public sealed class ResourcesTests : IDisposable
{
    readonly HeadlessHost m_host = new();
    readonly TestFolders m_folders;

    public ResourcesTests()
    {
        m_host.Start();
        m_folders = new();
    }

    public void Dispose() => m_folders.Dispose();

    sealed class Downloads : IResourceSource
    {
        public byte[]? Read(string file) => Has(file) ? "downloaded"u8.ToArray() : null;
        public bool Has(string file) => file is "Texts/a.txt" or "Texts/b.txt";
    }

    static string? Read(string path) => Resources.Load<TextResource>(path)?.text;

    [Fact]
    public void OwnFilesComeBeforeBuiltInAndDownloadedOnes()
    {
        Resources.AddSource(new Downloads());
        m_folders.WriteAsset("Texts/a.txt", "built in");
        Assert.Equal(("built in", "downloaded", null), (Read("Texts/a"), Read("Texts/b"), Read("Texts/c")));
        TestFolders.Write("Texts/a.txt", "written");
        Assert.Equal("written", Read("Texts/a"));
        Assert.True(Resources.Exists<TextResource>("Texts/b"));
        Assert.False(Resources.Exists<Template>("Texts/a"));
    }

    [Theory]
    [InlineData("../secret")]
    [InlineData("Texts/../../secret")]
    [InlineData("Texts/a\0")]
    [InlineData("")]
    public void NoPathLeadsOutOfTheFolders(string path)
    {
        m_folders.WriteAsset("Texts/a.txt", "fine");
        File.WriteAllText(m_folders.PathOf("secret.txt"), "secret");
        Assert.Null(Read(path));
        Assert.Null(Read(m_folders.PathOf("secret")));
    }

    [Fact]
    public void AThingIsLoadedOnceUntilNobodyNeedsIt()
    {
        m_folders.WriteAsset("A.xml", "<Object/>");
        m_folders.WriteAsset("B.xml", "<Object/>");
        var first = Resources.Load<Template>("A");
        var load = Resources.LoadAsync<Template>("A");
        Assert.Same(first, load.result);
        Resources.ReleaseUnused();
        Assert.Same(first, Resources.Load<Template>("A"));
        GC.KeepAlive(first);

        var known = Forget();
        Resources.ReleaseUnused();
        GC.Collect();
        Assert.False(known.IsAlive);

        static WeakReference Forget() => new(Resources.Load<Template>("B"));
    }

    [Fact]
    public void ABrokenFileOfThePlayersOwnHidesNothing()
    {
        foreach (var (path, good) in new[] { ("A.xml", "<Object/>"), ("B.json", "[1]") })
        {
            m_folders.WriteAsset(path, good);
            TestFolders.Write(path, "{<");
        }
        Assert.NotNull(Resources.Load<Template>("A"));
        Assert.Contains("A.xml", Assert.Single(m_host.errors));
        Assert.Equal(1, JSONUtils.LoadResource("B.json")[0].asInt);
    }

    [Fact]
    public void AFontThatIsCutOffIsRefused()
    {
        var cut = m_folders.PathOf("cut.ttf");
        SafeFile.Write(cut, File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "fonts", "OpenSans-ExtraBold.ttf"))[..^100]);
        Assert.Throws<InvalidDataException>(() => new FontFile(cut));
    }

    [Fact]
    public void LoadsOnOtherThreads()
    {
        m_folders.WriteAsset("A.xml", "<Object/>");
        m_folders.WriteAsset("Broken.png", "not a picture");
        var template = Resources.LoadAsync<Template>("A");
        var missing = Resources.LoadAsync<Texture>("B");
        var broken = Resources.LoadAsync<Texture>("Broken");
        Assert.False(template.isDone);
        m_host.RunFrames(1);
        Assert.True(template.isDone && missing.isDone && broken.isDone);
        Assert.Same(template.result, Resources.Load<Template>("A"));
        Assert.Null(missing.result);
        Assert.Null(broken.result);
        Assert.Contains("Broken.png", Assert.Single(m_host.errors));
    }
}

namespace Tumblebox.Tests;

public sealed class ZipUtilsTests : IDisposable
{
    readonly TestFolders m_folders = new();
    readonly string m_zip;

    public ZipUtilsTests() => m_zip = m_folders.PathOf("levels.zip");

    public void Dispose() => m_folders.Dispose();

    [Theory]
    [InlineData("secret", "")]
    [InlineData("secret", "/")]
    [InlineData(null, "")]
    public void AFolderComesBackOutOfItsArchive(string? password, string slash)
    {
        // Letters of two bytes at odd places: one of them lies across any border that a reader might cut at.
        var text = "x" + new string('ü', 300_000);
        SafeFile.Write(m_folders.PathOf("in/Level1.json"), text);
        SafeFile.Write(m_folders.PathOf("in/more/ä.json"), "{}");
        SafeFile.Write(m_folders.PathOf("in/empty.json"), "");
        SafeFile.Write(m_folders.PathOf("in/Level1.meta"), "skipped");
        ZipUtils.CompressFolder(m_zip, password, m_folders.PathOf("in") + slash, [".meta"]);

        Assert.Equal(3, ZipUtils.GetFileCount(m_zip));
        Assert.Equal(text, ZipUtils.GetFileFromZip(m_zip, "level1.JSON", password ?? ""));
        Assert.Equal("{}", ZipUtils.GetFileFromZip(m_zip, "more/ä.json", password ?? ""));
        Assert.Null(ZipUtils.GetFileFromZip(m_zip, "empty.json", password ?? ""));
        Assert.Null(ZipUtils.GetFileFromZip(m_zip, "missing.json", password ?? ""));
        if (password != null)
            Assert.Null(ZipUtils.GetFileFromZip(m_zip, "Level1.json", "wrong"));
    }

    [Fact]
    public void DamagedArchivesHoldNothing()
    {
        SafeFile.Write(m_folders.PathOf("in/a.json"), "some text that is worth packing, packing, packing");
        ZipUtils.CompressFolder(m_zip, "secret", m_folders.PathOf("in"));
        var good = File.ReadAllBytes(m_zip);
        for (var at = 0; at < good.Length; at++)
        {
            var bad = good.ToArray();
            bad[at] ^= 0x55;
            File.WriteAllBytes(m_zip, bad);
            Assert.True(ZipUtils.GetFileFromZip(m_zip, "a.json", "secret") is null or { Length: 49 });
        }
        File.WriteAllText(m_zip, "an error page");
        Assert.Equal(0, ZipUtils.GetFileCount(m_zip));
        Assert.Null(ZipUtils.GetFileFromZip(m_folders.PathOf("nothing.zip"), "a.json"));
    }

    [Fact]
    public void ASmallArchiveDoesNotFillTheMemory()
    {
        SafeFile.Write(m_folders.PathOf("in/a.json"), new byte[1 << 21]);
        ZipUtils.CompressFolder(m_zip, null, m_folders.PathOf("in"));
        Assert.Null(ZipUtils.GetFileFromZip(m_zip, "a.json"));
    }

    [Fact]
    public void AFailedDownloadLeavesTheFileThatIsThere()
    {
        Time.isVirtual = true;
        var host = HttpRequest.Serve("levels.example", _ => HttpReply.Ok("new"));
        File.WriteAllText(m_zip, "old");

        host.failure = 404;
        Assert.Equal((false, "old"), (Download(), File.ReadAllText(m_zip)));
        host.failure = 0;
        ServiceSettings.Set("storage", ServiceCondition.FAILING);
        Assert.Equal((false, "old"), (Download(), File.ReadAllText(m_zip)));
        ServiceSettings.Set("storage", ServiceCondition.WORKING);
        // How much room there is can't be told any more.
        Directory.Delete(Folders.persistent, recursive: true);
        Assert.Equal((true, "new"), (Download(), File.ReadAllText(m_zip)));
        Time.isVirtual = false;

        bool? Download()
        {
            bool? success = null;
            var steps = ZipUtils.DownloadAndSaveFile("https://levels.example/a.zip", m_zip, done => success = done);
            steps.MoveNext();
            Time.BeginFrame(1);
            Assert.True(((IOperation)steps.Current).isDone);
            steps.MoveNext();
            return success;
        }
    }
}

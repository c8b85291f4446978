/*
 * Checks that a second claim on the profile fails while the first is held, and succeeds once that
 * one is disposed.
 */
namespace Tumblebox.Tests;

public class FoldersTests
{
    [Fact]
    public void OnlyOneGameAtATimeKeepsTheProfile()
    {
        using var folders = new TestFolders();
        new HeadlessHost { dataFolder = folders.PathOf("player") }.Start();
        Assert.True(Folders.TryClaim(out var claim));
        Assert.False(Folders.TryClaim(out _));
        claim!.Dispose();
        Assert.True(Folders.TryClaim(out claim));
        claim!.Dispose();
    }
}

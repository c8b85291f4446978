namespace Tumblebox.Tests;

public sealed class ResourcesManagerTests
{
    [Fact]
    public void ThingsComeInALaterFrameOrNotAtAll()
    {
        using var folders = new TestFolders();
        var host = new HeadlessHost();
        var found = new List<string?>();
        host.Start(() =>
        {
            Folders.assets = folders.PathOf("assets");
            folders.WriteAsset("JSON/Known.json", """{"a":1}""");
            folders.WriteAsset("JSON/Known.old.txt", "no JSON");
            var manager = new SceneObject("Resources").Add<ResourcesManager>();
            manager.StartRoutine(ResourcesManager.LoadAsync<TextResource>("JSON/Known", text => found.Add(text?.text), 1));
            manager.StartRoutine(ResourcesManager.LoadAsync<TextResource>("JSON/Unknown", text => found.Add(text?.text), 1));
        });
        Assert.Empty(found);
        Assert.True(host.RunUntil(() => found.Count == 2, 2));
        Assert.Equal(["""{"a":1}""", null], found);
        Assert.Equal([1, 1, 1, 0, 0], new[] { "JSON/Known", "JSON/Known.json", "JSON/Known.old", "JSON/Unknown", "JSON/Unknown.json" }.Select(path => ResourcesManager.Load(path)["a"].asInt));
    }
}

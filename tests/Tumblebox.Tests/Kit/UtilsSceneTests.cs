namespace Tumblebox.Tests;

public sealed class UtilsSceneTests
{
    [Fact]
    public void ObjectsAreFoundByNameAndPath()
    {
        new HeadlessHost().Start();
        var root = new SceneObject("Root").transform;
        var first = new SceneObject("Panel", root).transform;
        var second = new SceneObject("Panel", root).transform;
        var button = new SceneObject("Button", second, active: false).transform;
        Assert.True(Utils.FindTransform(root, "Button") == button);
        Assert.True(Utils.FindTransform("Button") == button);
        Assert.True(Utils.FindTransform(root, "button") == null && Utils.FindTransform(root, "button", true) == button);
        // The first "Panel" counts, even though only the second holds a button.
        Assert.True(Utils.FindTransform(root, "Panel/Button") == null);
        first.sceneObject.Destroy();
        Assert.True(Utils.FindTransform(root, "Panel/Button") == button);
        Assert.Equal("Root/Panel/Button", Utils.GetTransformPath(button));

        var (kept, bound) = (root.sceneObject, root.sceneObject);
        var level = root.sceneObject.Add<Level>();
        Utils.BindComponent(ref level, "Nobody", root);
        Assert.True(level != null);
        Utils.BindComponent(ref level!, "Button", root);
        Assert.True(level == null);
        Utils.BindSceneObject(ref bound, "Nobody", root);
        Assert.True(bound == null && kept != null);
    }

    [Fact]
    public void ComponentsAreCopiedByWhatTheirClassDeclares()
    {
        new HeadlessHost().Start();
        var finder = new SceneObject("A").Add<UserCountryFinder>();
        finder.useDeviceLocaleWhenOffline = true;
        var copy = Utils.AddComponent(new SceneObject("B"), finder);
        Assert.Equal((true, "B"), (copy.useDeviceLocaleWhenOffline, copy.name));
    }

    [Fact]
    public void ChanceFollowsTheWeights()
    {
        Rng.Seed(7);
        float[] weights = [1, 0, 3];
        var counts = new int[3];
        for (var i = 0; i < 4000; i++)
            counts[Utils.GetRandomElementByWeight([0, 1, 2], n => weights[n])]++;
        Assert.Equal(0, counts[1]);
        Assert.InRange(counts[2], 2850, 3150);
        Assert.Equal("a", Utils.GetRandomElementByWeight(["a", "b"], _ => 0));

        var cards = Enumerable.Range(0, 50).ToList();
        Utils.Shuffle(cards);
        Assert.NotEqual(Enumerable.Range(0, 50), cards);
        Assert.Equal(Enumerable.Range(0, 50), cards.Order());
    }
}

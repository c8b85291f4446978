/*
 * Checks that a SeenList names only the places where the picture has changed. Each test makes
 * renderers and calls Look, which runs one round of Begin, Add and Keep over the visible renderers
 * that are not on top. The list lives on in a field between rounds, so every look is measured
 * against what earlier ones left there.
 */
namespace Tumblebox.Tests;

public class SeenListTests
{
    const float TOLERANCE = 0.01f;
    readonly SeenList m_list = new();

    public SeenListTests() => new HeadlessHost().Start();

    [Fact]
    public void OnlyThePlacesThatChangedAreDrawnAnew()
    {
        var toys = Enumerable.Range(0, 5).Select(i => MakeToy(new(i * 10, 0, 0))).ToArray();
        Assert.Equal([0, 10, 20, 30, 40], Look());
        Assert.Equal([], Look());

        toys[1].transform.position += Vector3.UnitX;
        // A move reports two boxes, the place left and the place reached, since both must be drawn
        // again.
        Assert.Equal([10, 11], Look());
        toys[3].material.SetColor("_Color", Color.red);
        // A new colour moves nothing, so the old and the new box have the same centre, and 30
        // comes twice.
        Assert.Equal([30, 30], Look());

        // One goes, one is taken in the hand, one comes.
        toys[0].sceneObject.SetActive(false);
        toys[2].isOnTop = true;
        MakeToy(new(50, 0, 0));
        Assert.Equal([0, 20, 50], Look());
        toys[2].isOnTop = false;
        Assert.Equal([20], Look());
    }

    [Fact]
    public void SlowMovesAddUpUntilTheyShow()
    {
        var toy = MakeToy(default);
        Look();
        // Three moves of 0.003 make 0.009, still under 0.01; the fourth makes 0.012 and shows.
        // This holds only if the list measures from the place it last reported.
        for (var i = 0; i < 3; i++)
        {
            toy.transform.position += new Vector3(TOLERANCE * 0.3f, 0, 0);
            Assert.Equal([], Look());
        }
        toy.transform.position += new Vector3(TOLERANCE * 0.3f, 0, 0);
        Assert.Equal(2, Look().Count);
    }

    static FlatRenderer MakeToy(Vector3 place)
    {
        var toy = new SceneObject("toy").Add<FlatRenderer>();
        toy.transform.position = place;
        return toy;
    }

    /// <summary>Where something has changed since the last look.</summary>
    List<float> Look()
    {
        m_list.Begin();
        foreach (var renderer in Renderer.visible.Where(r => !r.isOnTop))
            m_list.Add(renderer);
        Assert.Equal(m_list.Keep(TOLERANCE), m_list.changes.Count > 0);
        return [.. m_list.changes.Select(box => box.center.X)];
    }
}

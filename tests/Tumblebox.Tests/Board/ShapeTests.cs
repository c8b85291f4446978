namespace Tumblebox.Tests;

public class ShapeTests
{
    readonly Playfield m_field = new(Time.STEP);
    readonly Shape m_shape;

    public ShapeTests()
    {
        new SceneObject("ShapeManager").Add<ShapeManager>().Init();
        m_shape = new SceneObject("Shape").Add<Shape>();
    }

    [Theory]
    [InlineData("halves", 2)]
    [InlineData("columns", 3)]
    [InlineData("quarters", 4)]
    [InlineData("pinwheel", 5)]
    public void RegionsStayApartUntilAHandMixesThem(string id, int areas)
    {
        m_shape.Load(id, m_field.board.generationBounds);
        Assert.Equal(areas, m_shape.areas.Length);
        Assert.Equal(areas, ShapeManager.GetAreaCount(id));
        var homes = new Dictionary<Item, int>();
        for (var i = 0; i < areas * 15; i++)
        {
            var toy = m_field.Add(i, default);
            homes[toy] = i % areas + 1;
            m_field.board.PlaceItem(toy.transform, m_shape.GetPoint(homes[toy], m_field.board.generationBounds));
        }
        for (var i = 0; i < 3; i++)
        {
            m_field.host.RunSeconds(2.5);
            Assert.All(homes, pair => Assert.Equal(pair.Value, FindArea(pair.Key)));
            foreach (var toy in homes.Keys)
                toy.Shuffle(false);
        }
        m_field.host.RunSeconds(2.5);
        Assert.All(homes.Keys, toy => Assert.True(m_field.IsInside(toy)));

        // What a toy in the hand has bumped into is no longer held back by walls.
        var (knocked, hand) = (homes.Keys.First(), homes.Keys.Last());
        Assert.All(m_shape.walls, wall => Assert.False(PassesThrough(knocked, wall)));
        hand.Grab();
        hand.Move(knocked.transform.position);
        Assert.True(m_field.host.RunUntil(() => m_shape.walls.Any(wall => PassesThrough(knocked, wall)), 1));
        Assert.Empty(m_field.host.errors);
    }

    [Fact]
    public void PointsGoRoundAndStayOffTheWalls()
    {
        var bounds = m_field.board.generationBounds;
        Assert.Equal(Vector3.Zero, m_shape.GetPoint(1, bounds));
        m_shape.Load("halves", bounds);
        var left = m_shape.areas[0];
        Assert.Equal([.. left.generationPoints[1..], left.generationPoints[0]], left.generationPoints.Select(_ => left.GetRandomGenerationPoint()));
        Assert.All(left.generationPoints, point => Assert.True(point.X + 0.4f <= m_shape.walls[0].bounds.min.X + 0.001f));
        Assert.All(Enumerable.Range(0, 20), _ => Assert.True(m_shape.GetPoint(2, bounds).X > 0));
        Assert.Contains(Enumerable.Range(0, 40), _ => m_shape.GetPoint(7, bounds).X < 0);

        var saved = m_shape.Serialize()!;
        m_shape.Load("columns", bounds);
        m_shape.Deserialize(saved, bounds);
        Assert.Equal(saved.ToString(), m_shape.Serialize()!.ToString());
        m_shape.Load("noSuchShape", bounds);
        Assert.False(m_shape.loaded);
        Assert.Equal(0, ShapeManager.GetAreaCount("noSuchShape"));
        Assert.Equal(new Color32(0xFF, 0x37, 0x5F, 255), Area.GetColor(15));
        Assert.Equal(Area.GetColor(1), Area.GetColor(28));
    }

    static bool PassesThrough(Item toy, Collider wall) => wall.m_ignored != null && wall.m_ignored.Contains(toy.Get<Collider>()!);

    // The front of the board, beside the drop target, belongs to the areas behind it.
    int FindArea(Item toy)
    {
        var position = toy.transform.position;
        return m_shape.areas.MinBy(area => Vector3.Distance(area.collider.bounds.ClosestPoint(position), position))!.index;
    }
}

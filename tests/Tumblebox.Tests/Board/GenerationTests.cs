/*
 * Checks how a board is filled from a level's entries and goals, how it is saved and restored, and
 * how the toy catalogue is read. The helper Load fills the field's board and returns the number of
 * each kind as text. The item manager takes its kinds from JSON/Items.json, so a test that wants
 * other kinds writes that file first and then calls Init again.
 */
namespace Tumblebox.Tests;

public class GenerationTests
{
    readonly Playfield m_field = new();

    /// <summary>
    /// The field already exists here, as initialisers run before the constructor. The plain toys
    /// must be written before Init, which reads them.
    /// </summary>
    public GenerationTests()
    {
        PlainToys.Write();
        new SceneObject("ItemManager").Add<ItemManager>().Init();
    }

    /// <summary>
    /// GroupBy keeps the order in which kinds first occur, so the text also shows that goals come
    /// before board items.
    /// </summary>
    string Load(BoardItemProperties[] board, GoalItemProperties[] goals, float countMultiplier = 1, float assistFactor = 0)
    {
        var asked = new Goals();
        // Goals are loaded with a factor of 1, and countMultiplier goes to the board alone, so the
        // goals keep their full number.
        asked.Load(new(new GoalWaveProperties(goals)), 1);
        m_field.board.Load(new(board), asked, Playfield.GAME_AREA, null, countMultiplier, assistFactor);
        return string.Join(" ", m_field.items.GroupBy(item => item.id).Select(kind => $"{kind.Key}:{kind.Count()}"));
    }

    [Fact]
    public void OrdinaryItemsAreScaledAndRoundingIsMadeUpFor()
    {
        BoardItemProperties[] threes = [new("pea", 3), new("nut", 3), new("shark", 3)];
        // Half of 3 is 1.5. Pea rounds up to 2, nut makes up for it with 1, and shark starts even
        // again with 2, so 5 toys stand for 4.5.
        Assert.Equal("pea:2 nut:1 shark:2", Load(threes, [], 0.5f));
        // An ordinary kind gets at least one toy, even with a count of 0. The clock entry with 0
        // below adds none.
        Assert.Equal("pea:1 nut:1 shark:1", Load([new("pea", 1), new("nut", 1), new("shark", 0)], [], 0.4f));
        Assert.Equal("apple:3 pea:3 clock:2", Load([new("pea", 3), new("clock", 2), new("clock", 0)], [new("apple", 3)]));
        // Peas in a box are no less, only out of sight.
        Assert.Equal("apple:2 mysteryBox:1 nut:4", Load([new("pea", 5, Item.Container.MYSTERY_BOX_1), new("nut", 4, Item.Container.CRATE)], [new("apple", 2)], 0.1f)
            .Split(' ').Order().Aggregate((a, b) => a + " " + b));
        // Two apples, five peas in the box and four crated nuts. Neither held nor crated toys were
        // scaled by 0.1.
        Assert.Equal(11, m_field.board.count);

        // Too many: the ordinary ones make room for the goals.
        Config.SetValue("game.maxGeneratedItems", 60);
        // Of 60 places the goals take 20, and the other 40 are split between the two kinds.
        Assert.Equal("apple:20 pea:20 nut:20", Load([new("pea", 100), new("nut", 100)], [new("apple", 20)]));
        Config.SetValue("game.maxGeneratedItems", 10);
        // The goals alone exceed the limit of 10. They still come in full, and each ordinary kind
        // shrinks to its minimum of one.
        Assert.Equal("apple:20 pea:1 nut:1", Load([new("pea", 100), new("nut", 100)], [new("apple", 20)]));
        Assert.Equal(1, m_field.board.sizeFactor);
    }

    [Fact]
    public void HelpPutsPartOfTheGoalsOnTop()
    {
        Config.SetValue("game.itemScale", 3f);
        Load([new("pea", 30), new("clock", 1)], [new("apple", 3), new("apple", 2, Item.Container.CRATE)], assistFactor: 0.5f);
        var top = m_field.board.generationBounds.max.Y;
        // With half the help, two of the five apples lie at the top, together with the clock. The
        // small margin allows for float error.
        Assert.Equal(["apple", "apple", "clock"], m_field.items.Where(item => item.transform.position.Y >= top - 0.0001f).Select(item => item.id).Order());
        Assert.All(m_field.items, item => Assert.True(m_field.board.generationBounds.Intersects(new(item.transform.position, new(0.001f)))));
        Assert.Equal(2, m_field.items.First().transform.scale.X, 0.001f); // three times as large would not fit
        Assert.Empty(m_field.host.errors);
    }

    [Fact]
    public void ASavedHeapLiesAsItWas()
    {
        Load([new("pea", 20), new("clock", 2)], []);
        m_field.host.RunSeconds(3);
        m_field.items.First().SetColor(Color.white, 0);
        var saved = m_field.board.Serialize();
        var places = m_field.items.Select(item => item.transform.position).ToList();
        // A kind that the catalogue doesn't know must be skipped without disturbing the other 22.
        saved["items"].Add(JsonNode.Parse("""{"id": "gone"}"""));
        m_field.board.Deserialize(saved);
        m_field.host.RunSeconds(0.5);
        Assert.Equal(22, m_field.items.Count());
        // Pairs old and new items by position in the list, so restoring must also keep their
        // order.
        Assert.All(m_field.items.Zip(places), pair => Assert.True(Vector3.Distance(pair.First.transform.position, pair.Second) < 0.03f));
        Assert.Equal(Item.Type.CLOCK, m_field.items.Last().type);
        Assert.Equal("1,1,1,0.7", m_field.items.First().Serialize()["color"].asString);
        Assert.False(m_field.items.Last().Serialize().Has("color"));
    }

    [Fact]
    public void ToysThatAreStillToBeFetchedAreNotDrawn()
    {
        TestFolders.Write("JSON/Items.json", """
            {"items": [{"id": "far", "templatePath": "Items/far", "tags": ["some", "distant"]}, {"id": "near", "templatePath": "Items/plain", "tags": ["some"]}]}
            """);
        Scene.Find<ItemManager>()!.Init();
        // Both kinds carry the tag. If "far" were drawn as often as "near", twenty times "near" in
        // a row would come up about once in a million runs.
        Assert.All(Enumerable.Range(0, 20), _ => Assert.Equal("near", ItemManager.ResolveID("!some")));
        Assert.Equal("near:1", Load([new("far"), new("far", modifier: Item.Modifier.SPAMMER), new("near")], []));
        // A level that asks for one could not be won.
        Assert.EndsWith(":2", Load([], [new("far", 2)]), StringComparison.Ordinal);
        // Only "far" carries this tag, yet nine items must appear. The check leaves open of which
        // kind they are.
        Assert.EndsWith(":9", Load([], [new("!distant", 9)]), StringComparison.Ordinal);
    }

    [Fact]
    public void ASlipInTheCatalogueCostsOnlyWhatComesAfterIt()
    {
        // The second "near" is the slip: the kind read before it stays usable, and "last" after it
        // is unknown.
        TestFolders.Write("JSON/Items.json", """{"items": [{"id": "near", "templatePath": "Items/plain", "tags": ["some"]}, {"id": "near"}, {"id": "last"}]}""");
        Scene.Find<ItemManager>()!.Init();
        Assert.Equal(("near", null), (ItemManager.ResolveID("!some"), ItemManager.GetProperties("last")));

        TestFolders.Write("JSON/Items.json", """{"toys": []}""");
        // A new manager is needed, since the one from the constructor has already been
        // initialised.
        var lost = new SceneObject("Lost").Add<ItemManager>();
        lost.Init();
        Assert.False(lost.initialized);
    }
}

namespace Tumblebox.Tests;

public sealed class ContainerTests : IDisposable
{
    readonly LevelGame m_game = new(hasPlainToys: false);

    Board board => m_game.level.board;
    HeadlessHost host => m_game.host;

    public void Dispose() => m_game.Dispose();

    void Play(string goals, string board = "") =>
        m_game.Play(new LevelProperties(JsonNode.Parse($$"""{"duration": 300, "goals": [[{{goals}}]], "board": [{{board}}]}""")));

    /// <summary>Lets the finger take it along, and lets go at the end.</summary>
    void Carry(string id, double seconds, Vector3 to) => host.Touch(seconds, Playfield.ToScreen(m_game.Find(id).transform.position), Playfield.ToScreen(to));

    string CountItems() => string.Join(" ", board.items!.GroupBy(item => item.id).OrderBy(kind => kind.Key).Select(kind => $"{kind.Key}:{kind.Count()}"));

    [Fact]
    public void ACrateBurstsWhenItIsFlungOrDeliveredAndNotWhenItIsPushed()
    {
        Play("""{"id": "apple", "container": "crate"}, {"id": "pea", "container": "crate"}""");
        Assert.Equal((2, "apple:1 pea:1"), (board.count, CountItems()));
        m_game.Find("apple").transform.position = new(0, 0.5f, 2);
        m_game.Find("pea").transform.position = new(-2, 0.5f, 4);
        host.RunSeconds(0.5);

        Carry("apple", 1.5, new(3.3f, 0, 2));
        host.RunSeconds(0.5);
        Assert.Equal("apple:1 pea:1", CountItems());
        Assert.NotNull(m_game.Find("apple").container);

        Carry("apple", 0.25, new(-3.4f, 0, 2));
        host.RunSeconds(1);
        Assert.Equal("apple:1 crashCratePiece:6 pea:1", CountItems());
        Assert.Null(m_game.Find("apple").container);
        Assert.Equal(8, board.count);
        Assert.All(board.items!, item => Assert.Equal(Vector3.One, item.transform.localScale));

        m_game.Drag("pea");
        Assert.NotNull(m_game.Find("pea").container);
        host.RunSeconds(2.5);
        Assert.Equal("apple:1 crashCratePiece:12 pea:1", CountItems());
        Assert.Null(m_game.Find("pea").container);
        Assert.All(board.items!, item => Assert.True(board.bounds.Contains(item.transform.position)));
        Assert.Empty(host.errors);
    }
}

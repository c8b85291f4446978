namespace Tumblebox.Tests;

public sealed class BoosterTests : IDisposable
{
    readonly LevelGame m_game = new(hasPlainToys: false);

    Level level => m_game.level;
    Board board => level.board;
    HeadlessHost host => m_game.host;

    public void Dispose() => m_game.Dispose();

    void Play(string goals, string board = "") =>
        m_game.Play(new LevelProperties(JsonNode.Parse($$"""{"duration": 300, "goals": [[{{goals}}]], "board": [{{board}}]}""")));

    T Find<T>() where T : Component => level.GetInChildren<T>(inactive: true)!;

    [Fact]
    public void EveryElementRuns()
    {
        Play("""{"id": "apple", "count": 3}""", """{"id": "banana", "count": 20}, {"id": "dynamite", "count": 3}, {"id": "bombGreenShort"}""");
        host.RunSeconds(1);
        Find<Meteor>().Activate();
        Find<CometShower>().Activate();
        Find<Laser>().Activate();
        Find<DynamitesDetonator>().Activate();
        Find<LightningBolts>().Activate(5, 0);
        Find<Enlarger>().Activate();
        Find<Shrinker>().Activate();
        Find<FreezeTime>().Use();
        Find<Hint>().Use(false);
        Find<SuperHint>().Use(false);
        Find<Magnet>().Use();
        host.RunSeconds(30);
        Assert.Empty(host.errors);
        Assert.Equal("", string.Join(" ", board.items!.GroupBy(item => item.id).OrderBy(kind => kind.Key).Select(kind => $"{kind.Key}:{kind.Count()}")));
    }
}

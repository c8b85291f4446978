namespace Tumblebox.Tests;

/// <summary>Small levels with the game's own toys, in which one element or two lie about.</summary>
sealed class ElementGame : IDisposable
{
    readonly LevelGame m_game = new(hasPlainToys: false);

    public HeadlessHost host => m_game.host;
    public Level level => m_game.level;
    public Board board => level.board;

    /// <summary>Kinds of items, each with their number.</summary>
    public string items => string.Join(" ", board.items!.GroupBy(static item => item.id).OrderBy(static kind => kind.Key).Select(static kind => $"{kind.Key}:{kind.Count()}"));

    public void Dispose() => m_game.Dispose();

    /// <summary>Each written as in a level's file.</summary>
    public void Play(string goals, string board = "", string cannons = "{}") =>
        m_game.Play(new LevelProperties(JsonNode.Parse($$"""{"duration": 300, "goals": [[{{goals}}]], "board": [{{board}}], "cannons": {{cannons}}}""")));

    public Item Find(string id) => m_game.Find(id);

    public Item Place(string id, float x, float z)
    {
        var item = Find(id);
        item.transform.SetPose(new(x, 0.6f, z), Quaternion.Identity);
        return item;
    }

    /// <summary>Carries it somewhere with the finger, and lets go there.</summary>
    public void Carry(string id, double seconds, float x, float z) =>
        host.Touch(seconds, Playfield.ToScreen(Find(id).transform.position), Playfield.ToScreen(new(x, 1.8f, z)));

    public void Deliver(string id)
    {
        m_game.Drag(id);
        host.RunSeconds(1.5);
    }

    /// <summary>Leaves the level and takes it up again as it was saved.</summary>
    public void SaveAndRestore()
    {
        var saved = JsonNode.Parse(level.Serialize().ToString());
        level.Deserialize(saved);
        host.RunFrames(2);
    }
}

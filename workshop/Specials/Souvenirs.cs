namespace Tumblebox.Workshop;

/// <summary>
/// What holidays outside of winter ask for: well-known shapes, made of something that one only gets then. One a step, from the smallest to the proudest.
/// </summary>
static class Souvenirs
{
    static readonly string[] CHOCOLATES = ["carrot", "clover", "tulip", "daisy", "butterfly", "ladybug", "bee", "snail", "fish", "frog", "duck", "chick", "pig", "sheep", "bunny1"];
    static readonly string[] CASTLES = ["drop", "star", "seashell", "crab", "fish", "anchor", "popsicle", "iceCream", "turtle", "duck", "octopus", "whale", "submarine", "lighthouse", "castle"];
    static readonly string[] SWEETS = ["star", "moon", "bell", "candle", "mushroom", "spider", "frog", "cat", "potion", "owl", "witchHat", "ghost", "comet", "magicLamp", "pumpkin"];

    public static IEnumerable<Special> items =>
    [
        .. CHOCOLATES.Select((id, i) => Make("choco", id, p => Mix(IsDark(i) ? 0x4A2412 : IsWhite(i) ? 0xF0D3A2 : 0x8A4B22, IsDark(i) ? 0x7A4020 : IsWhite(i) ? 0xFFF6E2 : 0xC07838, p), LACQUER)),
        .. CASTLES.Select(id => Make("sand", id, p => Mix(0xC9924A, 0xFFE2A0, p), MATT)),
        .. SWEETS.Select(id => Make("sweet", id, p => p < .36f ? 0xFFD83A : p < .72f ? 0xFF7A1C : 0xFFF6E6, LACQUER)),
    ];

    static bool IsDark(int chocolate) => chocolate % 3 == 0;

    /// <summary>Whoever doesn't tell red from green takes a brown clover for a green one.</summary>
    static bool IsWhite(int chocolate) => chocolate % 3 == 2 || CHOCOLATES[chocolate] == "clover";

    /// <param name="color">By height, from 0 at its foot to 1.</param>
    static Special Make(string stuff, string id, Func<float, int> color, float gloss)
    {
        var toy = ToyShop.toys.First(toy => toy.id == id).toy;
        var heights = toy.part.pieces.SelectMany(piece => Skin.Triangles(piece, .3f)).Select(corner => corner.position.Y).ToList();
        var (low, high) = (heights.Min(), heights.Max());
        return new(stuff + Utils.ToPascalCase(id), "holidayChallengeItems", toy with { part = toy.part.Blend(p => color((p.Y - low) / (high - low)), gloss) });
    }
}

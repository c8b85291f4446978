using System.Collections.Immutable;

namespace Tumblebox;

/// <summary>The toy that looks out of a player's window. It follows from the name, so that everybody looks the same wherever they are met.</summary>
public sealed class PlayerFace : Component
{
    const string PATH = "Portraits/Faces/";

    static readonly ImmutableArray<string> TOYS =
    [
        "alien", "astronaut", "bunny1", "cat", "chick", "cow", "crab", "dinosaur", "drop", "duck", "elephant", "fish", "frog", "ghost", "gingerbread", "ladybug",
        "lion", "matryoshka", "octopus", "owl", "panda", "parrot", "penguin", "pig", "pufferfish", "robot", "sheep", "star", "sun", "teddy", "unicorn", "whale",
    ];

    static readonly ImmutableArray<(Color32 top, Color32 bottom)> WINDOWS =
    [
        (new Color32(207, 230, 255), new Color32(111, 168, 255)), (new Color32(255, 243, 196), new Color32(255, 201, 64)), (new Color32(227, 255, 210), new Color32(134, 217, 104)),
        (new Color32(240, 226, 255), new Color32(180, 138, 245)), (new Color32(255, 224, 238), new Color32(255, 148, 192)),
    ];

    [Part] Picture m_toy = null!;
    [Part] Plate m_window = null!;

    /// <summary>The toy's id.</summary>
    public static string GetToy(string name) => TOYS[(int)((uint)Utils.GetStableHash(name) % (uint)TOYS.Length)];

    public void Show(string name)
    {
        var hash = (uint)Utils.GetStableHash(name);
        m_toy.sprite = ResourcesManager.Load<Sprite>(PATH + GetToy(name));
        (m_window.top, m_window.bottom) = WINDOWS[(int)(hash / (uint)TOYS.Length % (uint)WINDOWS.Length)];
    }
}

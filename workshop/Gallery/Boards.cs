using System.Collections;

namespace Tumblebox.Workshop;

/// <summary>Shows many levels side by side, each as its heap has come to rest: whether boards differ can only be seen like this.</summary>
public sealed class Boards : Component
{
    const int IN_A_ROW = 8;
    const int SMALLER = 3;
    const float SETTLING = 3;

    // Nobody watches them fall: a picture after every few steps is enough.
    const double STEP = 5 * Time.STEP;

    static string m_file = "";
    static int[] m_numbers = [];

    /// <param name="levels">Like "7" or "101-124", by their numbers.</param>
    public static void Run(string file, string[] levels)
    {
        (m_file, m_numbers) = (file, [.. levels.SelectMany(LevelShop.ReadRange)]);
        Backstage.Run<Boards>("Tumblebox boards", STEP);
    }

    protected override void Start() => StartRoutine(Show());

    static IEnumerator Show()
    {
        yield return Backstage.LoadManagers();
        PlayRoom.Enter();
        var pictures = new List<Texture>();
        foreach (var number in m_numbers)
        {
            PlayRoom.Begin(number, Level.Difficulty.NORMAL, LevelShop.Read(number, Level.Difficulty.NORMAL));
            for (var end = Time.now + SETTLING; Time.now < end;)
                yield return null;
            pictures.Add(Display.Capture());
        }
        File.WriteAllBytes(m_file, Sheet.Lay(pictures, IN_A_ROW, SMALLER).ToPng());
        App.Quit();
    }
}

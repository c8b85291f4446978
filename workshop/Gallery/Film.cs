using System.Collections;

namespace Tumblebox.Workshop;

/// <summary>Shows how templates move: a sheet of pictures taken one after the other, from left to right. The game's time goes in even steps meanwhile.</summary>
public sealed class Film : Component
{
    /// <summary>At a time of the film an object plays a state, hears a trigger ("!name"), or is switched on or off ("+", "-").</summary>
    readonly record struct Act(float time, string target, string what);

    const int PICTURES = 12;
    const int IN_A_ROW = 6;
    const int SMALLER = 2;
    const float STEP = 1 / 60f;
    const float USUAL_LENGTH = 1.1f;

    static string m_file = "";
    static string[] m_layers = [];
    static float m_from;
    static float m_to;
    static List<Act> m_acts = [];

    readonly List<SceneObject> m_shown = [];

    /// <param name="film">"file.png=template,template ...", the lowest first.</param>
    /// <param name="directions">"0.5..2", which seconds are to be seen, and acts: "0.4:Chest:Open".</param>
    public static void Run(string film, string[] directions)
    {
        var equals = film.IndexOf('=');
        (m_file, m_layers) = (film[..equals], film[(equals + 1)..].Split(','));
        (m_from, m_to) = directions.FirstOrDefault(static d => d.Contains(".."))?.Split("..") is [var from, var to] ? (Read(from), Read(to)) : (0, USUAL_LENGTH);
        m_acts = [.. directions.Select(static d => d.Split(':')).Where(static d => d.Length == 3).Select(static d => new Act(Read(d[0]), d[1], d[2])).OrderBy(static a => a.time)];
        Backstage.Run<Film>("Tumblebox film", STEP);
    }

    protected override void Start() => StartRoutine(Show());

    static float Read(string seconds) => float.Parse(seconds);

    IEnumerator Show()
    {
        yield return Backstage.LoadManagers();
        // Once for nothing: what they load must not cost the film its first pictures.
        SetUp();
        yield return null;
        Strike();
        yield return null;
        SetUp();
        var begin = Time.unscaledNow;
        var next = 0;
        var pictures = new List<Texture>();
        while (pictures.Count < PICTURES)
        {
            // A little early is in time: steps don't add up exactly.
            var now = (float)(Time.unscaledNow - begin) + STEP / 2;
            for (; next < m_acts.Count && m_acts[next].time <= now; next++)
                Perform(m_acts[next]);
            if (now >= Maths.Lerp(m_from, m_to, pictures.Count / (PICTURES - 1f)))
                pictures.Add(Display.Capture());
            yield return null;
        }
        File.WriteAllBytes(m_file, Sheet.Lay(pictures, IN_A_ROW, SMALLER).ToPng());
        App.Quit();
    }

    void SetUp() => m_shown.AddRange(m_layers.SelectMany(Backstage.Show));

    void Strike()
    {
        m_shown.ForEach(static s => s.DestroyNow());
        m_shown.Clear();
    }

    void Perform(Act act)
    {
        var target = m_shown.Select(s => s.FindChild(act.target)).FirstOrDefault(static s => s != null);
        var animator = target == null ? null : target.Get<Animator>();
        if (target != null && act.what is "+" or "-")
            target!.SetActive(act.what == "+");
        else if (animator == null)
            Console.Error.WriteLine($"There is no animator on \"{act.target}\".");
        else if (act.what.StartsWith('!'))
            animator.Trigger(act.what[1..]);
        else
            animator.Play(act.what);
    }
}

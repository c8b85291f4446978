namespace Tumblebox.Services;

/// <summary>Three questions for ten purposes, and two ways to answer of the same size. The game stands still behind it.</summary>
sealed class ConsentForm : Component
{
    const string TEMPLATE = "Prefabs/Services/ConsentForm";
    const int PURPOSES = 10;

    /// <summary>Which purposes, from 0, each switch speaks for.</summary>
    static readonly (string toggle, string purposes)[] QUESTIONS = [("RememberToggle", "0"), ("SuitToggle", "23"), ("CountToggle", "1456789")];

    Action<string> m_onAnswered = null!;

    /// <param name="purposes">What was answered before: a digit each.</param>
    public static void Show(string purposes, Action<string> onAnswered)
    {
        var made = Resources.Load<Template>(TEMPLATE)!.Create();
        App.foreground = made;
        var form = made.Add<ConsentForm>();
        form.m_onAnswered = onAnswered;
        foreach (var (toggle, asked) in QUESTIONS)
            form.Find(toggle).isOn = purposes.Length > asked[0] - '0' && purposes[asked[0] - '0'] == '1';
        made.FindChild("SaveButton")!.Get<Button>()!.AddListener(form.Answer);
        made.FindChild("AllowButton")!.Get<Button>()!.AddListener(() =>
        {
            foreach (var (toggle, _) in QUESTIONS)
                form.Find(toggle).isOn = true;
            form.Answer();
        });
    }

    Toggle Find(string toggle) => sceneObject.FindChild(toggle)!.Get<Toggle>()!;

    void Answer()
    {
        var answer = new char[PURPOSES];
        foreach (var (toggle, asked) in QUESTIONS)
        {
            foreach (var purpose in asked)
                answer[purpose - '0'] = Find(toggle).isOn ? '1' : '0';
        }
        sceneObject.Destroy();
        m_onAnswered(new(answer));
    }
}

namespace Tumblebox.Services;

/// <summary>What players ask most, each with its answer below it at a tap, and the way to write. The game stands still behind it.</summary>
public sealed class SupportQuestions : Component
{
    const string TEMPLATE = "Prefabs/Services/SupportQuestions";
    const string QUESTION = "Prefabs/Services/SupportQuestion";

    /// <summary>A question, and what an answer needs around its words.</summary>
    const float CLOSED_HEIGHT = 128;
    const float AROUND_TEXT = 36;

    [Part] ScrollView m_scrollView = null!;
    [Part] Transform m_questions = null!;
    [Part] Button m_writeButton = null!;
    [Part] Button m_closeButton = null!;
    [Part] SceneObject m_unread = null!;
    [Part("Unread/Count")] Label m_unreadText = null!;

    internal static void Show() => App.foreground = Resources.Load<Template>(TEMPLATE)!.Create();

    protected override void Wake()
    {
        foreach (var question in new SupportWords().questions)
            Add(question);
        m_unread.SetActive(SupportDesk.unreadMessages > 0);
        m_unreadText.text = SupportDesk.unreadMessages.ToString();
        m_closeButton.AddListener(() => sceneObject.Destroy());
        m_writeButton.AddListener(() =>
        {
            sceneObject.Destroy();
            SupportDesk.ShowConversation();
        });
    }

    protected override void Update()
    {
        if (!Input.IsReleased(Key.ESCAPE))
            return;
        Input.Consume(Key.ESCAPE);
        sceneObject.Destroy();
    }

    void Add(SupportWords.Question question)
    {
        var row = Resources.Load<Template>(QUESTION)!.Create(m_questions);
        var answer = row.FindChild("AnswerText")!.Get<Label>()!;
        row.FindChild("QuestionText")!.Get<Label>()!.text = question.question;
        answer.text = question.answer;
        row.FindChild("Question")!.Get<Button>()!.AddListener(() =>
        {
            SetOpen(!answer.isActiveAndEnabled);
            m_scrollView.Reveal((RectTransform)row.transform);
        });
        SetOpen(false);

        void SetOpen(bool isOpen)
        {
            answer.sceneObject.SetActive(isOpen);
            row.FindChild("Closed")!.SetActive(!isOpen);
            row.FindChild("Open")!.SetActive(isOpen);
            var rectangle = (RectTransform)row.transform;
            rectangle.size = rectangle.size with { Y = CLOSED_HEIGHT + (isOpen ? answer.rectTransform.size.Y + AROUND_TEXT : 0) };
        }
    }
}

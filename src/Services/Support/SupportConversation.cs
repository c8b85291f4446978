namespace Tumblebox.Services;

/// <summary>What the player and the desk write to each other. The game stands still behind it.</summary>
public sealed class SupportConversation : Component
{
    const string TEMPLATE = "Prefabs/Services/SupportConversation";
    const string LINE = "Prefabs/Services/SupportLine";
    const string OWN_LINE = "Prefabs/Services/SupportOwnLine";

    /// <summary>What a bubble needs above and below the words.</summary>
    const float AROUND_TEXT = 56;

    readonly SupportWords m_words = new();
    SupportBook.Line? m_lastLine;

    [Part] ScrollView m_scrollView = null!;
    [Part] Transform m_lines = null!;
    [Part] TextField m_textInput = null!;
    [Part] Button m_sendButton = null!;
    [Part] Button m_closeButton = null!;

    internal static void Show()
    {
        App.foreground = Resources.Load<Template>(TEMPLATE)!.Create();
        App.foreground.Get<SupportConversation>()!.m_textInput.Focus();
    }

    protected override void Wake()
    {
        m_sendButton.AddListener(Send);
        m_textInput.OnSubmitted += _ => Send();
        m_closeButton.AddListener(Close);
        AddLine(m_words.hello, false);
        Refresh();
    }

    protected override void Update()
    {
        Refresh();
        if (!Input.IsReleased(Key.ESCAPE))
            return;
        Input.Consume(Key.ESCAPE);
        Close();
    }

    void Send()
    {
        var text = m_textInput.text.Trim();
        if (text.Length == 0)
            return;
        m_textInput.text = "";
        SupportDesk.Ask(text, m_words);
        Refresh();
        m_textInput.Focus();
    }

    /// <summary>Answers come while the player looks.</summary>
    void Refresh()
    {
        var lines = SupportDesk.book.GetLines(SupportDesk.player);
        // Their number says nothing: the oldest go when there are too many.
        var news = lines[(Array.LastIndexOf(lines, m_lastLine) + 1)..];
        if (news.Length == 0)
            return;
        foreach (var line in news)
            AddLine(line.text, line.isOwn);
        m_lastLine = lines[^1];
        SupportDesk.book.MarkRead(SupportDesk.player);
        m_scrollView.normalizedPosition = default;
    }

    void AddLine(string text, bool isOwn)
    {
        var line = (RectTransform)Resources.Load<Template>(isOwn ? OWN_LINE : LINE)!.Create(m_lines).transform;
        var words = line.sceneObject.FindChild("MessageText")!.Get<Label>()!;
        words.text = text;
        line.size = line.size with { Y = words.rectTransform.size.Y + AROUND_TEXT };
    }

    void Close()
    {
        sceneObject.Destroy();
        SupportDesk.EndSession();
    }
}

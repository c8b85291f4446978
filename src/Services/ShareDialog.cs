namespace Tumblebox.Services;

/// <summary>Asks how a text is to reach somebody. The game stands still behind it.</summary>
public sealed class ShareDialog : Component
{
    const string TEMPLATE = "Prefabs/Services/ShareDialog";

    /// <summary>So long it says that the text is on the clipboard.</summary>
    const float COPIED_TIME = 0.9f;

    Action<bool> m_onAnswered = null!;
    SceneObject m_copied = null!;
    float m_copiedTime;

    /// <param name="link">Goes below the text; may be empty.</param>
    /// <param name="onAnswered">Hears whether the player has taken it along.</param>
    public static void Show(string text, string link, Action<bool> onAnswered)
    {
        var made = Resources.Load<Template>(TEMPLATE)!.Create();
        App.foreground = made;
        var dialog = made.Add<ShareDialog>();
        dialog.m_onAnswered = onAnswered;
        dialog.m_copied = made.FindChild("Copied")!;
        made.FindChild("MessageText")!.Get<Label>()!.text = text;
        made.FindChild("LinkText")!.Get<Label>()!.text = link;
        var message = link.Length == 0 ? text : $"{text}\n{link}";
        made.FindChild("CopyButton")!.Get<Button>()!.AddListener(Copy);
        made.FindChild("MailButton")!.Get<Button>()!.AddListener(() =>
        {
            // Without a mail program it can still be taken along.
            if (App.OpenAddress($"mailto:?subject=Tumblebox&body={Uri.EscapeDataString(message)}"))
                dialog.Answer(true);
            else
                Copy();
        });
        made.FindChild("CancelButton")!.Get<Button>()!.AddListener(() => dialog.Answer(dialog.m_copied.activeSelf));

        void Copy()
        {
            Input.clipboard = message;
            dialog.m_copied.SetActive(true);
        }
    }

    protected override void Update()
    {
        if (m_copied.activeSelf && (m_copiedTime += Time.unscaledDelta) >= COPIED_TIME)
        {
            Answer(true);
        }
        else if (Input.IsReleased(Key.ESCAPE))
        {
            Input.Consume(Key.ESCAPE);
            Answer(m_copied.activeSelf);
        }
    }

    void Answer(bool isShared)
    {
        sceneObject.Destroy();
        m_onAnswered(isShared);
    }
}

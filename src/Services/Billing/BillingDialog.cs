namespace Tumblebox.Services;

/// <summary>Asks for the money. The game stands still behind it.</summary>
sealed class BillingDialog : Component
{
    const string TEMPLATE = "Prefabs/Services/BillingDialog";

    /// <summary>Seconds. The game's answer comes a few pictures later: the screen would be light for as long, and dark again.</summary>
    const float DISSOLVE_DURATION = 0.14f;

    Action<PurchaseAnswer>? m_onAnswered;

    public static void Show(string price, Action<PurchaseAnswer> onAnswered)
    {
        var made = Resources.Load<Template>(TEMPLATE)!.Create();
        made.FindChild("Price")!.Get<Label>()!.text = price;
        made.Add<BillingDialog>().m_onAnswered = onAnswered;
        App.foreground = made;
    }

    protected override void Wake()
    {
        foreach (var (button, answer) in (ReadOnlySpan<(string, PurchaseAnswer)>)
        [
            ("BuyButton", PurchaseAnswer.BUY), ("PayLaterButton", PurchaseAnswer.PAY_LATER),
            ("DeclineButton", PurchaseAnswer.DECLINE), ("CancelButton", PurchaseAnswer.CANCEL),
        ])
            sceneObject.FindChild(button)!.Get<Button>()!.AddListener(() => Answer(answer));
    }

    protected override void Update()
    {
        if (!Input.IsReleased(Key.ESCAPE))
            return;
        Input.Consume(Key.ESCAPE);
        Answer(PurchaseAnswer.CANCEL);
    }

    void Answer(PurchaseAnswer answer)
    {
        Display.Dissolve(DISSOLVE_DURATION);
        sceneObject.Destroy();
        m_onAnswered!(answer);
    }
}

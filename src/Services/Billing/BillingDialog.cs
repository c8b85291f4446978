namespace Tumblebox.Services;

/// <summary>Asks for the money. The game stands still behind it.</summary>
sealed class BillingDialog : Component
{
    const string TEMPLATE = "Prefabs/Services/BillingDialog";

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
        sceneObject.Destroy();
        m_onAnswered!(answer);
    }
}

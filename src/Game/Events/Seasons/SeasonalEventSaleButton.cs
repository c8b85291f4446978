namespace Tumblebox;

/// <summary>Home's way to the season's offer. The season brings it.</summary>
public sealed class SeasonalEventSaleButton : HomePanelButtonBase
{
    public override EButtonsPriority priority => EButtonsPriority.SEASONAL_EVENT_SALE;
    public override bool shouldBeVisible => SeasonalEventManager.IsSaleActive();

    /// <summary>A new one at the foot of a stack, as the season dresses it.</summary>
    /// <param name="buttonHandler">Hears of the click by the button's name.</param>
    public static SeasonalEventSaleButton Create(Transform parent, Action<string> buttonHandler)
    {
        var made = ResourcesManager.Load<Template>(SeasonalEventManager.current!.saleButtonPrefab)!.Create(parent);
        made.name = nameof(SeasonalEventSaleButton);
        var button = made.Get<SeasonalEventSaleButton>()!;
        button.Init(buttonHandler);
        return button;
    }

    public override void Open(HomePanel home)
    {
        if (SeasonalEventManager.IsSaleActive())
            PopupManager.Show(SeasonalEventManager.current!.salePopupID, home.OnPopupClosed);
    }

    void Init(Action<string> buttonHandler)
    {
        Init();
        TimeLeft.Show(look!.timerText, static () => OnlineTimeManager.ready ? SeasonalEventManager.timeRemaining : null);
        foreach (var button in GetAllInChildren<Button>(inactive: true))
            button.AddListener(() => buttonHandler(button.name));
    }
}

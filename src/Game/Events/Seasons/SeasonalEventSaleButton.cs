namespace Tumblebox;

/// <summary>Home's way to the season's offer.</summary>
[NotRunning]
public sealed class SeasonalEventSaleButton : HomePanelButtonBase
{
    public override EButtonsPriority priority => EButtonsPriority.SEASONAL_EVENT_SALE;

    /// <summary>A new one at the foot of a stack, as the season dresses it.</summary>
    /// <param name="buttonHandler">Hears of the click by the button's name.</param>
    public static SeasonalEventSaleButton Create(Transform parent, Action<string> buttonHandler) => new SceneObject("SeasonalEventSaleButton", onCanvas: true).Add<SeasonalEventSaleButton>();
}

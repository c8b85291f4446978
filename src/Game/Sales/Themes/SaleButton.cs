namespace Tumblebox;

/// <summary>Home's way to a sale: there while it runs, with the time that is left, and in the clothes of its theme.</summary>
/// <param name="hidden">A status in which it isn't seen, to begin with.</param>
public abstract class SaleButton<TStatus>(TStatus hidden) : EventButton<TStatus>(hidden) where TStatus : struct, Enum
{
    static readonly TStatus ACTIVE = Find(nameof(ACTIVE));

    /// <summary>The running sale's; null for the look's own colours.</summary>
    protected virtual string? theme => null;

    /// <summary>What stands over its window.</summary>
    protected virtual string titleID => SaleTheme.Find(theme)?.titleID ?? "storeTitle";

    public override void Refresh()
    {
        base.Refresh();
        var dress = look == null ? null : look.Get<SaleDress>();
        if (dress != null && theme != null)
            dress.theme = theme;
    }

    public sealed override void Open(HomePanel home)
    {
        if (IsVisibleByStatus(status))
            OpenSale(home);
        else if (isOffline)
            ShowOffline(home, titleID);
    }

    protected abstract void OpenSale(HomePanel home);

    /// <summary>For <see cref="EventButton{TStatus}.visualPath"/>. Without the server's clock nobody knows the season, and it stays as it is.</summary>
    /// <param name="seasonal">The season's own, if it has one.</param>
    protected string ChooseVisual(string? seasonal, string usual) => look != null && !OnlineTimeManager.ready ? ""
        : SeasonalEventManager.IsEventActive() && !string.IsNullOrEmpty(seasonal) ? seasonal : usual;

    protected override bool IsVisibleByStatus(TStatus status) => IsSame(status, ACTIVE);
}

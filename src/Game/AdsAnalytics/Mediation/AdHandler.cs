namespace Tumblebox;

/// <summary>Gets and shows the advertisements of one format.</summary>
public abstract class AdHandler : IDisposable
{
    /// <summary>How to show the one that is being loaded.</summary>
    protected ShowParams? showAsyncParams { get; set; }

    /// <summary>Asked when it has come, whether it is still wanted.</summary>
    protected Func<bool> playOnSuccessPredicate { get; set; } = NEVER;

    protected static readonly Func<bool> NEVER = static () => false;

    protected AdHandler(AdFormat format) => AdFormat = format;

    public AdFormat AdFormat { get; }

    public void Preload() => PreloadImpl();
    public void Show(ShowParams? showParams) => ShowImpl(showParams ?? new ShowParams.Builder().Build());
    public abstract bool IsReady();
    public abstract bool IsShowing();
    public abstract double GetBestAdValue();

    public void Dispose()
    {
        DisposeImpl();
        GC.SuppressFinalize(this);
    }

    protected abstract void PreloadImpl();
    protected abstract void ShowImpl(ShowParams showParams);
    protected abstract void DisposeImpl();
}

namespace Tumblebox;

/// <summary>A chest at home that fills, and opens by itself when it is full.</summary>
public abstract class ChestButton : HomePanelButtonBase
{
    public override bool isGoingToShowPopupOrScreen => left < 1;

    /// <summary>Still to do until it is full; below 1 it can be opened.</summary>
    protected abstract int left { get; }

    /// <summary>What a whole chest takes.</summary>
    protected abstract int objective { get; }

    public override void Refresh()
    {
        base.Refresh();
        var missing = Math.Max(0, left + collected);
        look!.isAvailable = missing == 0;
        look.timerText.text = $"{Math.Max(0, objective - missing)}/{objective}";
    }

    /// <summary>What fills by itself is no news.</summary>
    public override void UpdateVisualNotificationIcon() { }

    protected override float GetProgress(int missing) => 1 - (left + missing) / (float)objective;
}

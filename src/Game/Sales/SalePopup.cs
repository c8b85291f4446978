namespace Tumblebox;

/// <summary>A window that sells something for some time. It goes when the sale is over, but takes nothing away that is being paid for or still to be seen.</summary>
public abstract class SalePopup : Popup
{
    /// <summary>The time was up, or the last thing taken, while the player was looking.</summary>
    protected abstract bool isOver { get; }

    /// <summary>Something is being bought or handed over: nobody can leave now, and nothing else can be chosen.</summary>
    protected virtual bool isBusy => PurchaseLoadingOverlay.showing;

    /// <summary>Each frame in which it stays.</summary>
    protected virtual void Continue() { }

    protected sealed override void OnUpdate()
    {
        if (!isBusy && isOver)
            Close(true);
        else if (isBusy || !CloseOnEscape())
            Continue();
    }

    protected sealed override void OnButtonClicked(string name)
    {
        if (isBusy)
            return;
        if (name is CLOSE_BUTTON or "DeclineButton")
            Close(true);
        else
            OnOtherButtonClicked(name);
    }

    protected virtual void OnOtherButtonClicked(string name) { }
}

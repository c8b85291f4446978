namespace Tumblebox;

/// <summary>A chest at home that fills, and opens by itself when it is full.</summary>
public abstract class ChestButton : HomePanelButtonBase
{
    public override bool isGoingToShowPopupOrScreen => left < 1;

    /// <summary>By what name its prize is known.</summary>
    protected abstract string type { get; }

    /// <summary>Still to do until it is full; below 1 it can be opened.</summary>
    protected abstract int left { get; }

    /// <summary>What a whole chest takes.</summary>
    protected abstract int objective { get; }

    /// <summary>What fills by itself is no news.</summary>
    protected override bool canHaveNews => false;

    public override void Refresh()
    {
        base.Refresh();
        var missing = Math.Max(0, left + collected);
        look!.isAvailable = missing == 0;
        look.timerText.text = $"{Math.Max(0, objective - missing)}/{objective}";
    }

    public override void Open(HomePanel home)
    {
        if (left < 1)
            home.ShowRewardAnimation(type, false, home.OnClaimRewardsEnded);
        else
            PopupManager.Show("chestObjective", null, "chest_type", type);
    }

    protected override float GetProgress(int missing) => 1 - (left + missing) / (float)objective;
}

namespace Tumblebox;

/// <summary>What giving up a level costs. Each try to give up shows more of it, until there is nothing left to say.</summary>
public abstract class LossPanel : Component
{
    public abstract int itemsCount { get; }

    public abstract void OnShow(int pearlsCollected, int coinsCollected);

    public void SetActive(bool show) => sceneObject.SetActive(show);

    public abstract void Refresh();

    /// <summary>False when everything was shown: then the player may go.</summary>
    /// <param name="firstStep">It is there at once, in place of being pushed in.</param>
    public abstract bool TryPlayNext(bool firstStep);

    /// <summary>The popup was away for a moment: shows again what was seen last.</summary>
    public virtual void SetToPhaseAndPause() { }
}

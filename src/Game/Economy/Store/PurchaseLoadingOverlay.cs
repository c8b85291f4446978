namespace Tumblebox;

/// <summary>
/// Keeps the player's fingers off everything while a purchase runs. Whoever sells something shows it before <see cref="StoreManager.Purchase"/>
/// and hides it when the result is there; while it shows, nobody starts another purchase.
/// </summary>
public sealed class PurchaseLoadingOverlay : Component
{
    public static PurchaseLoadingOverlay? instance { get; private set; }

    public static bool showing => instance != null && instance.sceneObject.activeSelf;

    public static void Show() => SetShown(true);
    public static void Hide() => SetShown(false);

    protected override void Wake()
    {
        instance = this;
        sceneObject.SetActive(false);
    }

    static void SetShown(bool isShown)
    {
        if (instance != null)
            instance.sceneObject.SetActive(isShown);
    }
}

namespace Tumblebox;

/// <summary>The main screen's first page: the store.</summary>
[NotRunning]
public sealed class StorePanel : Panel
{
    /// <param name="callback">Hears of every purchase that was begun here.</param>
    /// <param name="pages">Stand still while the store moves by itself.</param>
    public void Init(StoreContent.PurchaseCallback callback, PageScroll? pages) { }

    /// <summary>The player came to a page: this one, or another.</summary>
    public void UserScrolledToPanel(bool isStorePanel) { }
}

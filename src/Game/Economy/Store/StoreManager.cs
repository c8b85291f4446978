namespace Tumblebox;

/// <summary>Sells for money: knows what there is, asks the shop for it and gives the player what was bought, exactly once.</summary>
public sealed partial class StoreManager : ManagerBase, IBillingListener
{
    /// <summary>Gives the player what is in a product. Put it on or below the manager's object.</summary>
    public interface IPurchaseHandler
    {
        void Apply(Product product, Dictionary<string, object?>? context);
    }

    const string PATH = "JSON/Store.json";

    /// <summary>In seconds.</summary>
    const double RETRY_INTERVAL = 30;

    static Billing? m_controller;
    static Dictionary<string, int>? m_idsToCoinsValue;
    static Dictionary<string, object?>? m_context;

    /// <summary>What the context belongs to, until its result is there.</summary>
    static string? m_productInHand;

    static IPurchaseHandler[]? m_purchaseHandlers;
    static double m_closedAt;

    /// <summary>Bought with a profile that was only lent, and gone with it: its owner has paid for it all the same.</summary>
    static List<Product>? m_owed;

    public static event Action<ProductCollection>? OnProductsInitialized;
    public static event Action<Product, Dictionary<string, object?>?>? OnPurchaseStarted;

    /// <summary>
    /// Whether it worked, what was bought, and what the buyer's code said about the purchase. Everybody hears of every purchase: look at the
    /// product first. What is changed here is saved together with what was bought.
    /// </summary>
    public static event Action<bool, Product?, Dictionary<string, object?>?>? OnPurchaseComplete;
    public static event Action<bool, Dictionary<string, object?>?>? OnPurchaseRestored;

    public static StoreManager instance => Current<StoreManager>();

    /// <summary>Null until the shop has opened.</summary>
    public static ProductCollection? products => m_controller == null ? null : m_controller.products;

    /// <summary>Nothing can be bought until the network is back, or the player.</summary>
    public static bool isClosed { get; private set; }

    /// <summary>How many coins are in each product that has any; null until the shop has opened.</summary>
    public static IReadOnlyDictionary<string, int>? idsToCoinsValue => m_controller == null ? null : m_idsToCoinsValue;

    /// <summary>What there is, also while the shop is closed.</summary>
    static IEnumerable<Product> catalogue => products != null ? products : ReadCatalogue();

    public override void Init()
    {
        m_purchaseHandlers = [.. GetAllInChildren<IPurchaseHandler>()];
        Open();
        // There may have been no network at the start.
        OnlineTimeManager.OnSynchronized += () =>
        {
            if (isClosed)
                Open();
        };
    }

    public static bool CanPurchase(string? productId) => products?.WithID(productId) is { availableToPurchase: true } && !IsOwned(productId);

    /// <summary>Bought for good.</summary>
    public static bool IsOwned(string? productId) =>
        products?.WithID(productId) is { type: ProductType.NON_CONSUMABLE or ProductType.SUBSCRIPTION, hasReceipt: true, isPending: false };

    /// <summary>By the server's clock. What is paid late belongs to the offer that was made then, not to the one that has come since.</summary>
    public static DateTime GetOrderTime(Product product) => product.orderedAt == default ? OnlineTimeManager.utcNow : OnlineTimeManager.DeviceToServer(product.orderedAt);

    /// <summary>
    /// The answer comes by <see cref="OnPurchaseComplete"/>; none comes for what <see cref="CanPurchase"/> denies, so ask that first.
    /// </summary>
    /// <param name="context">Comes back with the answer. "analytics" is added to the report of the purchase.</param>
    public static void Purchase(string productId, Dictionary<string, object?>? context = null)
    {
        if (m_controller == null)
            return;
        if (products!.WithID(productId) is not { availableToPurchase: true } product)
            return;
        // The last one was handed over, but the disk refused to note it down then. The shop sells no other until it is confirmed.
        if (Profile.previousPurchases.HasTransaction(product.transactionID) && Profile.Save())
            m_controller.Confirm(product);
        Events.Raise(OnPurchaseStarted, product, context);
        (m_context, m_productInHand) = (context, productId);
        m_controller.Buy(product, StoreSale.GetPromise(context));
    }

    /// <summary>Nothing that the player has bought ever comes again.</summary>
    public static void Forget()
    {
        if (m_controller != null)
            m_controller.Forget();
    }

    /// <summary>This shop needs nobody to ask for it: what is owned comes back at every start.</summary>
    public static void RestorePurchases(Dictionary<string, object?>? context) => Events.Raise(OnPurchaseRestored, false, context);

    /// <summary>As if the player had bought it. Nothing happens when there is no such product.</summary>
    /// <param name="index">Its place in the catalogue.</param>
    public static void GiveAway(int index)
    {
        if (catalogue.ElementAtOrDefault(index) is not { } product)
            return;
        HandOver(product, null);
        Note(product, "");
    }

    /// <summary>Whoever gets an older game of theirs back keeps what they have paid for since, and still counts as somebody who pays.</summary>
    /// <param name="purchases">Of the profile that has been replaced.</param>
    public static void TakeAlong(IEnumerable<ProfilePurchases.Purchase> purchases)
    {
        var (history, known) = (Profile.previousPurchases, catalogue);
        foreach (var purchase in purchases.Where(purchase => purchase.transaction.Length > 0 && !history.HasTransaction(purchase.transaction)))
        {
            history.purchases.Add(purchase);
            if (known.FirstOrDefault(product => product.id == purchase.product) is not { } product)
                continue;
            StorePurchaseHandler.GiveAgain(product);
            SegmentationManager.OnPurchaseComplete(true, product, null);
            Profile.segmentation.lastPurchaseDate = purchase.date;
            // What these sell isn't in the product.
            SegmentedSaleManager.GiveAgain(purchase.transaction);
            PictureEventManager.OnPurchaseComplete(true, product, null);
        }
    }

    protected override void Update()
    {
        base.Update();
        // Where there is a network, it is closed for a moment only: another program may have had the shop's book in its hands.
        if (isClosed && OnlineTimeManager.ready && Time.unscaledNow >= m_closedAt + RETRY_INTERVAL)
            Open();
    }

    protected override void Follow()
    {
        if (m_owed is not { } owed)
            return;
        m_owed = null;
        foreach (var product in owed)
        {
            // What was promised with it was noted down in the lent one.
            Events.Raise(OnPurchaseStarted, product, null);
            ((IBillingListener)this).ProcessPurchase(product);
        }
    }

    void IBillingListener.OnInitialized(Billing controller)
    {
        m_controller = controller;
        m_idsToCoinsValue = [];
        foreach (var product in controller.products)
        {
            if (GetSubscriptionInfo(product.id) is { } info)
                Log.Info($"Subscribed to '{product.id}': Purchased at {info.purchaseDate:O}, expires at {info.expireDate:O}");
            foreach (var payout in product.payouts ?? [])
            {
                if (payout is { type: Payout.Kind.CURRENCY, subtype: "coins" })
                    m_idsToCoinsValue[product.id] = (int)payout.amount;
            }
        }
        m_initialized = true;
        Events.Raise(OnProductsInitialized, controller.products);
    }

    void IBillingListener.OnInitializeFailed(string error)
    {
        (isClosed, m_closedAt) = (true, Time.unscaledNow);
        Log.Warning($"Nothing can be bought: {error}");
    }

    void IBillingListener.ProcessPurchase(Product product)
    {
        if (product.isPending)
        {
            // It is still to be paid. Reports know it by this name.
            Fail(product, "invalidReceipt");
            return;
        }
        if (Profile.isLent)
            (m_owed ??= []).Add(product);
        // The shop says it again when the game was killed before it could confirm.
        if (Profile.previousPurchases.HasTransaction(product.transactionID) || Profile.SaveTogether(() => Deliver(product)))
            m_controller!.Confirm(product);
    }

    void IBillingListener.OnPurchaseFailed(Product product, PurchaseFailureReason reason) => Fail(product, JSONUtils.EnumToKey(reason));

    void Open()
    {
        isClosed = false;
        Billing.Open(this, ReadCatalogue());
    }

    void Deliver(Product product)
    {
        // Who has it in hand is thanked where it was bought.
        Profile.openRewards.owesThanks |= product.id != m_productInHand;
        var context = TakeContext(product);
        var history = Profile.previousPurchases;
        if (product.type != ProductType.NON_CONSUMABLE || !history.WasPurchased(product.id))
            HandOver(product, context);
        Note(product, product.transactionID);
        Profile.Save();
        Events.Raise(OnPurchaseComplete, true, product, context);
    }

    static void HandOver(Product product, Dictionary<string, object?>? context)
    {
        foreach (var handler in m_purchaseHandlers!)
            handler.Apply(product, context);
    }

    static void Note(Product product, string transaction)
    {
        var (price, currency) = (product.localizedPrice, product.isoCurrencyCode);
        Profile.previousPurchases.Add(product.id, Clock.utcNow, CurrencyConverter.Convert(price, currency), price, currency, transaction);
    }

    /// <summary>Null for what was paid late, or bought before a restart.</summary>
    static Dictionary<string, object?>? TakeContext(Product product)
    {
        if (product.id != m_productInHand)
            return null;
        m_productInHand = null;
        return m_context;
    }

    static void Fail(Product product, string reason)
    {
        // Like an event: a report that fails must not keep the buyer waiting.
        Events.Raise(() => AnalyticsManager.ReportEvent("purchaseFailed", "productID", product.id, "failedReason", reason));
        Events.Raise(OnPurchaseComplete, false, product, TakeContext(product));
    }

    /// <summary>What can't be read ends the list; what stands before it is sold.</summary>
    static List<Product> ReadCatalogue()
    {
        var catalogue = new List<Product>();
        try
        {
            foreach (var entry in JSONUtils.LoadResource(PATH)["products"])
                catalogue.Add(ReadProduct(entry));
        }
        catch (Exception error)
        {
            Log.Error($"[StoreManager] {PATH}: {error.Message}");
        }
        return catalogue;
    }

    static Product ReadProduct(JsonNode json) => new(json["id"].asString, json["payouts"].isAbsent ? null : [.. json["payouts"].Select(ParsePayoutDefinition)])
    {
        storeID = json["googleStoreID"].asString,
        price = JSONUtils.DecodeDecimal(json["price"]),
        type = Utils.NormalizedString(json["type"].asString) switch
        {
            "nonconsumable" => ProductType.NON_CONSUMABLE,
            "subscription" => ProductType.SUBSCRIPTION,
            _ => ProductType.CONSUMABLE,
        },
    };

    static Payout ParsePayoutDefinition(JsonNode json)
    {
        var kind = json["type"].asString.ToLowerInvariant() switch
        {
            "currency" => Payout.Kind.CURRENCY,
            "item" => Payout.Kind.ITEM,
            "resource" => Payout.Kind.RESOURCE,
            _ => Payout.Kind.OTHER,
        };
        return new(kind, json["subType"].asString, json["quantity"].asDouble, json["data"].asString);
    }
}

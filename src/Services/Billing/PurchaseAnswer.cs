namespace Tumblebox.Services;

/// <summary>What becomes of a purchase.</summary>
public enum PurchaseAnswer
{
    /// <summary>The buyer says it.</summary>
    ASK,
    BUY,

    /// <summary>As with a voucher that is paid at the corner shop.</summary>
    PAY_LATER,

    /// <summary>The bank won't have it.</summary>
    DECLINE,
    CANCEL,
}

namespace Tumblebox.Services;

public enum PurchaseFailureReason
{
    PURCHASING_UNAVAILABLE,

    /// <summary>The last one of the same product is not paid yet.</summary>
    EXISTING_PURCHASE_PENDING,
    PRODUCT_UNAVAILABLE,
    SIGNATURE_INVALID,
    USER_CANCELLED,
    PAYMENT_DECLINED,

    /// <summary>The buyer has it for good.</summary>
    DUPLICATE_TRANSACTION,
    UNKNOWN,
}

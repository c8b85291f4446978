namespace Tumblebox.Services;

/// <summary>Both in UTC.</summary>
public sealed record SubscriptionInfo(DateTime purchaseDate, DateTime expireDate);

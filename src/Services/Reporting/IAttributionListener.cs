namespace Tumblebox.Services;

/// <summary>Hears what <see cref="Attribution"/> finds out, on another thread.</summary>
public interface IAttributionListener
{
    /// <param name="conversionData">Which advertisement has brought the player: a JSON object.</param>
    void OnConversionData(string conversionData);

    /// <summary>The player came by a link.</summary>
    void OnDeepLink(IReadOnlyDictionary<string, string> values);

    /// <param name="linkOrError">Where friends can follow the player's invitation.</param>
    void OnInviteLink(bool success, string linkOrError);

    /// <param name="report">What the shop says of a purchase: a JSON object.</param>
    void OnPurchaseRevenue(string report);
}

/*
 * Keeps no purchases: whoever asks is given an empty list.
 */
namespace Tumblebox;

[NotRunning]
public sealed class ProfilePurchases() : ProfileEntry("previousPurchases")
{
    public IReadOnlyList<Product> purchases => [];
}

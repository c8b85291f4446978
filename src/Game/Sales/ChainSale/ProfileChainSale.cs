namespace Tumblebox;

[NotRunning]
public sealed class ProfileChainSale() : ProfileEntry("chainSale");

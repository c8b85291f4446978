namespace Tumblebox;

[NotRunning]
public sealed class ProfileGeneralStoreSale() : ProfileEntry("generalStoreSale");

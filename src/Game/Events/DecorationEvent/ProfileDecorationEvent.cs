namespace Tumblebox;

[NotRunning]
public sealed class ProfileDecorationEvent() : ProfileEntry("decorationEvent");

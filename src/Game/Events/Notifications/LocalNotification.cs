namespace Tumblebox;

[NotRunning]
public sealed record LocalNotification(string name);

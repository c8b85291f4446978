namespace Tumblebox;

/// <summary>Plans the system's notifications for the time when the game is closed.</summary>
[NotRunning]
public abstract class LocalNotificationManagerBase : ManagerBase;

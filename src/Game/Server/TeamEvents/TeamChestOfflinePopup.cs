namespace Tumblebox;

public sealed class TeamChestOfflinePopup : EventOfflinePopup;

namespace Tumblebox;

/// <summary>Any of the game's reminders, to be sent as soon as the game is left.</summary>
public sealed class DebugNotificationsPopup : DebugPopupBase
{
    public override string title => "Notifications";
    public override IReadOnlyCollection<string> keywords => ["local notifications"];

    public override void CreateControls(Transform parent)
    {
        // What belongs to events has one for each of them.
        var reminders = LocalNotificationsManager.properties.OrderBy(static entry => entry.Key, StringComparer.Ordinal)
            .SelectMany(static entry => entry.Value.getEvents == null ? [(id: entry.Key, eventKey: "")] : entry.Value.getEvents().Select(key => (id: entry.Key, eventKey: key))).ToList();
        foreach (var (id, eventKey) in reminders)
            DebugButtonControl.Create(parent, Utils.ToTitleCase($"{id} {eventKey}".TrimEnd()), () => Schedule(id, eventKey), id == reminders[0].id, id == reminders[^1].id);
    }

    void Schedule(string id, string eventKey)
    {
        LocalNotificationsManager.ScheduleDebugNotification(id, eventKey);
        ShowToast("Notification scheduled. Minimize or quit to get it.");
    }
}

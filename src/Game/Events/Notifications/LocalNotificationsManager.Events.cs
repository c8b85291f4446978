namespace Tumblebox;

// The same for teams and for the events that have pictures and places of their own.
public partial class LocalNotificationsManager
{
    void ScheduleTeamChestNotifications() { }
    void ScheduleTeamBattleNotifications() { }
    void SchedulePictureEventNotifications() { }
    void ScheduleDecorationEventNotifications() { }
    void ScheduleWarmUpChallengeNotifications() { }
    void ScheduleHolidayChallengeNotifications() { }
    void ScheduleCardsShuffleNotifications() { }
    void ScheduleWeeklyChallengeNotifications() { }
    void ScheduleCommunityCollectionNotifications() { }
}

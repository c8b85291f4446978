namespace Tumblebox;

public partial class LocalNotificationsManager
{
    /// <param name="getEvents">For those that have texts for each event: which there are.</param>
    /// <param name="getTitleParameter">Fills in "{0}" when the notification is planned, as the next does in the text. Null when there is nothing to tell of.</param>
    public sealed record NotificationProperties(string titleStringID, string bodyStringID, Func<IEnumerable<string>>? getEvents = null,
        Func<string?>? getTitleParameter = null, Func<string?>? getBodyParameter = null, string smallIcon = "", string largeIcon = "");

    const int MOTIVATIONAL = 30;

    static Dictionary<string, NotificationProperties>? m_catalogue;

    public static IReadOnlyDictionary<string, NotificationProperties> properties => m_catalogue ??= MakeCatalogue();

    static Dictionary<string, NotificationProperties> MakeCatalogue()
    {
        var rows = new Dictionary<string, NotificationProperties>();
        Add("comeBack", "comeBack2", "comeBack7", "comeBack14", "comeBack21", "comeBack31", "comeBack60", "comeBack90");
        Add("livesFull1", "livesFull2", "livesFull3", "livesFull4", "livesFull5", "livesEmpty", "starChest", "levelChest");
        for (var i = 1; i <= MOTIVATIONAL; i++)
            AddAs($"motivational{i}", $"notificationScheduled{i}");
        Add("endlessSaleStart", "endlessSaleFree", "endlessSaleEnd1", "endlessSaleEnd2");
        Add("teamChestNextEvent", "teamChestEndEvent", "teamBattleNextEvent", "teamBattleEndEvent");
        Add("pictureEventStart", "pictureEventReminder", "pictureEventFinishStep", "pictureEventEnd");
        rows["pictureEventReminder"] = rows["pictureEventReminder"] with { getBodyParameter = GetPictureName };
        rows["pictureEventEnd"] = rows["pictureEventEnd"] with { getBodyParameter = GetPictureName };
        Add("decorationEventStart", "decorationEventEnd", "decorationEventReminder", "decorationEventFinishStep");
        AddKeyed("warmUpChallenge", "{{0}}NotificationWarmUp{0}", WarmUpChallengeManager.GetNotificationsStringIDs, "Start", "Reminder", "FinishStep", "End");
        Add("firstTryChallengeStart");
        for (var i = 1; i <= 3; i++)
            AddAs($"firstTryChallengeRunEnd{i}", $"notificationfirstTryChallengeRunEnd{i}");
        AddAs("firstTryChallengeEnd", "notificationfirstTryChallengeEnd");
        for (var i = 1; i <= 3; i++)
            AddAs($"firstTryChallengeCooldownEnded{i}", $"notificationFirstTryChallengeCooldownFinish{i}");
        Add("chainSaleStart", "chainSaleFreeReward", "chainSaleEnd");
        Add("noLossRaceStart", "noLossRaceDontLose", "noLossRaceLost", "noLossRaceReEntry", "noLossRaceEnd");
        Add("coinChallengeEnd", "coinChallengeReminder");
        AddKeyed("holidayChallenge", "notification{{0}}HolidayChallenge{0}", HolidayChallengeManager.GetNotificationsStringIDs, "Start", "Reminder", "FinishStep", "End");
        Add("pickOneSaleStart", "pickOneSaleEnd", "starTournamentStart", "starTournamentEnd");
        AddKeyed("cardsShuffle", "notification{{0}}CardsShuffle{0}", CardsShuffleManager.GetNotificationsStringIDs, "Start", "End", "ReadyToPlay");
        Add("customEndlessSaleStart", "customEndlessSaleEnd", "seasonalStoreSaleStart", "seasonalStoreSaleEnd", "segmentedSaleEnd", "generalStoreSaleEnd");
        Add("pearlChallengeStart", "pearlChallengeReminder", "pearlChallengeBuyReady", "pearlChallengeEnd");
        Add("weeklyChallengeStart", "weeklyChallengeEnd", "weeklyChallengeReminder");
        rows["weeklyChallengeStart"] = rows["weeklyChallengeStart"] with { getBodyParameter = GetNextWeekName };
        rows["weeklyChallengeReminder"] = rows["weeklyChallengeReminder"] with { getBodyParameter = GetWeekName };
        rows["weeklyChallengeEnd"] = rows["weeklyChallengeEnd"] with { getTitleParameter = GetWeekName, getBodyParameter = GetWeekName };
        foreach (var name in new[] { "Start", "End", "PersonalChestNotReady", "UpgradeChest" })
            AddAs("communityCollection" + name, "notificationCommunity" + name);
        return rows;

        void Add(params ReadOnlySpan<string> ids)
        {
            foreach (var id in ids)
                AddAs(id, "notification" + char.ToUpperInvariant(id[0]) + id[1..]);
        }

        void AddAs(string id, string textID, Func<IEnumerable<string>>? getEvents = null) => rows.Add(id, new(textID + "Title", textID + "Body", getEvents));

        void AddKeyed(string feature, string format, Func<IEnumerable<string>> getEvents, params ReadOnlySpan<string> moments)
        {
            foreach (var moment in moments)
                AddAs(feature + moment, string.Format(format, moment), getEvents);
        }
    }

    static string? GetPictureName() => StringManager.FormatString(Profile.pictureEvent.titleID);

    static string? GetWeekName() => GetWeeklyChallengeName(Profile.weeklyChallenge.currentChallengeId);

    static string? GetNextWeekName() => GetWeeklyChallengeName(nextWeek.id);

    /// <summary>As it stands in a sentence; null for none.</summary>
    public static string? GetWeeklyChallengeName(string? id) => string.IsNullOrEmpty(id) ? null : StringManager.GetString($"{id}WeeklyChallengeTitle")?.Replace("!", "");
}

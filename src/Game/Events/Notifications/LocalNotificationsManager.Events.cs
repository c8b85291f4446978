namespace Tumblebox;

// The same for teams and for the events that have pictures and places of their own.
public partial class LocalNotificationsManager
{
    static readonly TimeSpan SOON = TimeSpan.FromMinutes(15);

    /// <summary>Each toy has several weeks.</summary>
    static (DateTime start, string? id) nextWeek => WeeklyChallengeManager.challenges.Values.SelectMany(static week => week.startDates.Select(start => (start, week.id)))
        .Where(static week => week.start > utcNow).OrderBy(static week => week.start).FirstOrDefault();

    void ScheduleTeamChestNotifications()
    {
        if (!TeamChestManager.isUnlocked || TeamsManager.teamId == 0)
            return;
        NextWeek("teamChestNextEvent", TeamChestManager.timeLeftToNextEvent);
        // Before its end only a team that has filled it is done.
        if (TeamChestManager.contest.isOver || TeamChestManager.status is not (TeamEventManager.Status.ENDED or TeamEventManager.Status.COLLECTABLE))
            OnWeekDay("teamChestEndEvent", DayOfWeek.Wednesday, 19);
    }

    void ScheduleTeamBattleNotifications()
    {
        if (!TeamBattleManager.isUnlocked || TeamsManager.teamId == 0)
            return;
        NextWeek("teamBattleNextEvent", TeamBattleManager.timeLeftToNextEvent);
        OnWeekDay("teamBattleEndEvent", DayOfWeek.Sunday, 9);
    }

    void SchedulePictureEventNotifications()
    {
        if (!IsReady<PictureEventManager>() || !PictureEventManager.isUnlocked)
            return;
        NextStart("pictureEventStart", PictureEventManager.eventsTimeSchedule.Select(static row => (row.startTime, "")));
        if (PictureEventManager.status != PictureEventManager.Status.ACTIVE || !OnlineTimeManager.ready)
            return;
        var (picture, remaining) = (Profile.pictureEvent, PictureEventManager.timeRemaining);
        int[] has = [picture.currency1, picture.currency2, picture.currency3];
        var untilReminder = picture.startTime - utcNow + TimeSpan.FromDays(1);
        if (picture.currentMainStep <= 2 && has.Sum() == 0 && untilReminder < remaining)
            AfterIfPositive("pictureEventReminder", untilReminder);
        int[] steps = [.. PictureEventManager.MainStepToStepNums(picture.currentMainStep)];
        if (picture.currentMainStep > 1 && steps.Length > 2)
        {
            int[] needs = [.. steps.Take(has.Length).Select(PictureEventManager.GetCurrencyPriceForStep)];
            if (needs.All(static price => price >= 1) && has.Zip(needs).Any(static kind => IsNear(kind.First, kind.Second, 0.8f)))
                WhileRunning("pictureEventFinishStep", SOON, remaining, isStrict: true);
        }
        BeforeEnd("pictureEventEnd", picture.endTime - utcNow, 72);
    }

    void ScheduleDecorationEventNotifications()
    {
        if (!IsReady<DecorationEventManager>() || !DecorationEventManager.isUnlocked)
            return;
        NextStart("decorationEventStart", DecorationEventManager.eventsTimeSchedule.Select(static row => (row.startTime, "")));
        if (DecorationEventManager.status != DecorationEventManager.Status.ACTIVE || !OnlineTimeManager.ready)
            return;
        var room = Profile.decorationEvent;
        if (room.currency == 0 && room.stepsDone.All(static color => color == 0))
            FirstDay("decorationEventReminder", room.startTime, DecorationEventManager.timeRemaining);
        if (IsNear(room.currency, DecorationEventManager.GetCurrencyPriceForStep(), 0.7f))
            WhileRunning("decorationEventFinishStep", SOON, DecorationEventManager.timeRemaining, isStrict: true);
        BeforeEnd("decorationEventEnd", room.endTime - utcNow, 48);
    }

    void ScheduleWarmUpChallengeNotifications()
    {
        if (!IsReady<WarmUpChallengeManager>() || !WarmUpChallengeManager.isUnlocked)
            return;
        NextStart("warmUpChallengeStart", WarmUpChallengeManager.events.Values.Select(static e => (e.startTime, e.stringsKey)));
        if (WarmUpChallengeManager.status != WarmUpChallengeManager.Status.ACTIVE || WarmUpChallengeManager.currentEvent is not { } current)
            return;
        var warmUp = Profile.warmUpChallenge;
        var tier = warmUp.tiersRewarded;
        if (tier < WarmUpChallengeManager.NUM_OF_TIERS && IsNear(WarmUpChallengeManager.GetItemsCollectedOnTier(tier), WarmUpChallengeManager.GetNumOfItemsDividedByTier(tier), 0.75f))
            WhileRunning("warmUpChallengeFinishStep", SOON, WarmUpChallengeManager.timeRemaining, isStrict: true, current.stringsKey);
        if (warmUp.itemsCollected == 0 && tier == 0)
            FirstDay("warmUpChallengeReminder", current.startTime, WarmUpChallengeManager.timeRemaining, current.stringsKey);
        BeforeEnd("warmUpChallengeEnd", current.endTime - utcNow, 24, current.stringsKey);
    }

    void ScheduleHolidayChallengeNotifications()
    {
        if (!IsReady<HolidayChallengeManager>() || !HolidayChallengeManager.isUnlocked)
            return;
        NextStart("holidayChallengeStart", HolidayChallengeManager.challengesTimeSchedule.Values.Select(static row => (row.startTime, HolidayChallengeManager.GetTheme(row.id))), TimeSpan.FromHours(6));
        if (HolidayChallengeManager.status != HolidayChallengeManager.Status.ACTIVE)
            return;
        var (holiday, theme) = (Profile.holidayChallenge, HolidayChallengeManager.theme);
        if (IsNear(holiday.currency, HolidayChallengeManager.currentTarget, 0.8f))
            WhileRunning("holidayChallengeFinishStep", SOON, HolidayChallengeManager.timeRemaining, isStrict: true, theme);
        if (holiday.currency == 0 && holiday.currentStepNum == 1)
            FirstDay("holidayChallengeReminder", holiday.startTime, HolidayChallengeManager.timeRemaining, theme);
        BeforeEnd("holidayChallengeEnd", holiday.endTime - utcNow, 72, theme);
    }

    void ScheduleCardsShuffleNotifications()
    {
        if (!IsReady<CardsShuffleManager>() || !CardsShuffleManager.isUnlocked)
            return;
        NextStart("cardsShuffleStart", CardsShuffleManager.eventsTimeSchedule.Select(static row => (row.startTime, row.eventId)));
        var (status, theme) = (CardsShuffleManager.status, Profile.cardsShuffle.eventId);
        if (status is not (CardsShuffleManager.Status.ACTIVE or CardsShuffleManager.Status.COOLDOWN))
            return;
        var (untilRun, remaining) = (CardsShuffleManager.timeRemainingForNextAvailability, Profile.cardsShuffle.endTime - utcNow);
        WhileRunning("cardsShuffleReadyToPlay", untilRun, remaining, eventKey: theme);
        // There must be something left to play.
        if (remaining - TimeSpan.FromHours(2) > untilRun)
            BeforeEnd("cardsShuffleEnd", remaining, 2, theme);
    }

    void ScheduleWeeklyChallengeNotifications()
    {
        if (!IsReady<WeeklyChallengeManager>() || !WeeklyChallengeManager.IsFeatureActive())
            return;
        NextStart("weeklyChallengeStart", [(nextWeek.start, "")], TimeSpan.FromHours(11));
        if (!WeeklyChallengeManager.IsChallengeActive())
            return;
        var remaining = Profile.weeklyChallenge.endDate - utcNow;
        BeforeEnd("weeklyChallengeEnd", remaining, 24);
        if (IsNear(Profile.weeklyChallenge.tierItemsCollected, WeeklyChallengeManager.GetCurrentTierProperties().goalSize, 0.75f, isStrict: true))
            WhileRunning("weeklyChallengeReminder", TimeSpan.FromMinutes(30), remaining);
    }

    void ScheduleCommunityCollectionNotifications()
    {
        if (!IsReady<CommunityCollectionManager>() || !CommunityCollectionManager.isUnlocked)
            return;
        NextStart("communityCollectionStart", [(CommunityCollectionManager.startTime, "")]);
        if (CommunityCollectionManager.status != CommunityCollectionManager.Status.ACTIVE)
            return;
        var (delay, remaining) = (TimeSpan.FromMinutes(10), CommunityCollectionManager.timeRemaining);
        if (CommunityCollectionManager.GlobalProgressPrecent() >= 0.75f && CommunityCollectionManager.GetPersonalChestTierByPersonalCurrency(false) == 0)
            WhileRunning("communityCollectionPersonalChestNotReady", delay, remaining);
        if (CommunityCollectionManager.PersonalProgressPrecent() is >= 0.75f and < 1)
            WhileRunning("communityCollectionUpgradeChest", delay, remaining);
        BeforeEnd("communityCollectionEnd", remaining, 48);
    }

    void NextWeek(string name, TimeSpan delay) => After(name, delay > TimeSpan.Zero ? delay : delay + TimeSpan.FromDays(7));

    /// <summary>By the player's own clock.</summary>
    void OnWeekDay(string name, DayOfWeek day, int hour)
    {
        var date = TimeUtils.GetNextWeekDay(Clock.now.Date.AddHours(hour), day);
        ScheduleNotification(name, GetNotificationDate(Clock.now > date ? date.AddDays(7) : date));
    }
}

/*
 * Turns the present state of the game's features into planned reminders.
 * ScheduleBasicNotifications calls one scheduler per feature, each guarded on its own. A scheduler
 * typically leaves at once if its manager isn't ready or the feature is locked, then announces the
 * next start, and only for a running event reminds of its end or of something to fetch. The
 * schedulers share no results, so each computes its delays from the clock and the profile at the
 * moment of the call, and hands them with a notification name to helpers such as After,
 * WhileRunning and BeforeEnd.
 */
namespace Tumblebox;

// What each feature gives reason to remind of. Nothing here changes a feature.
public partial class LocalNotificationsManager
{
    /// <summary>
    /// Days from now. Each number except 1 also becomes part of the notification's name, so
    /// changing one here changes the name that is asked for.
    /// </summary>
    static readonly int[] DAYS_AWAY = [1, 2, 7, 14, 21, 31, 60, 90];

    void ScheduleBasicNotifications()
    {
        // A scheduler runs only if it is listed here. List methods, not lambdas: the error log
        // below takes the feature's name from the delegate's method.
        ReadOnlySpan<Action> schedulers =
        [
            ScheduleComeBackNotifications, ScheduleLivesNotifications, ScheduleStarChestNotifications, ScheduleLevelChestNotifications,
            ScheduleEndlessSaleNotifications, ScheduleTeamChestNotifications, ScheduleTeamBattleNotifications, SchedulePictureEventNotifications,
            ScheduleDecorationEventNotifications, ScheduleWarmUpChallengeNotifications, ScheduleFirstTryChallengeNotifications,
            ScheduleChainSaleNotifications, ScheduleNoLossRaceNotifications, ScheduleCoinChallengeNotifications, ScheduleHolidayChallengeNotifications,
            SchedulePickOneSaleNotifications, ScheduleStarTournamentNotifications, ScheduleCardsShuffleNotifications,
            ScheduleCustomEndlessSaleNotifications, ScheduleSeasonalStoreSaleNotifications, ScheduleSegmentedSaleNotifications,
            ScheduleGeneralSaleNotifications, SchedulePearlChallengeNotifications, ScheduleWeeklyChallengeNotifications,
            ScheduleCommunityCollectionNotifications,
        ];
        foreach (var schedule in schedulers)
        {
            // A feature in trouble must not silence the others.
            try
            {
                schedule();
            }
            catch (Exception error)
            {
                // What the scheduler had handed over before it threw isn't withdrawn here; the
                // loop goes on with the next one.
                Log.Error($"{schedule.Method.Name}: {error}");
            }
        }
    }

    void ScheduleComeBackNotifications()
    {
        // All are planned in one go: 1 gives "comeBack" after a day, 7 gives "comeBack7" after a
        // week.
        foreach (var days in DAYS_AWAY)
            After(days == 1 ? "comeBack" : $"comeBack{days}", TimeSpan.FromDays(days));
    }

    void ScheduleLivesNotifications()
    {
        if (Profile.lives.count < LivesManager.maxLivesRechargeCap)
            After(PickOne("livesFull", 5), LivesManager.timeToFullRecharge);
        // Needs a voucher to offer, and no unlimited lives, with which a count of 0 would not stop
        // the player. At 0 lives this can come in addition to the reminder above.
        if (Profile.lives.count == 0 && !LivesManager.areUnlimited && Profile.lives.vouchers.Count > 0)
            After("livesEmpty", TimeSpan.FromMinutes(5));
    }

    void ScheduleStarChestNotifications()
    {
        // 0 is left out on purpose of the pattern: only a chest that still lacks one to three
        // stars counts.
        if (Profile.chests.starsLeftToCollect is >= 1 and <= 3)
            After("starChest", TimeSpan.FromMinutes(10));
    }

    void ScheduleLevelChestNotifications()
    {
        if (Profile.chests.levelsLeftToWin == 1)
            After("levelChest", TimeSpan.FromMinutes(10));
    }

    void ScheduleEndlessSaleNotifications()
    {
        // Readiness is asked first, so that nothing else is read from a manager that isn't ready.
        // The other schedulers keep the same order.
        if (!IsReady<EndlessSaleManager>() || !EndlessSaleManager.isUnlocked)
            return;
        // Stands before the status check, because the next start matters also when no sale runs.
        // Start and end of this sale are measured against OnlineTimeManager.now, not utcNow; both
        // sides of a subtraction must keep to the same clock.
        WeeklyStart("endlessSaleStart", Profile.endlessSale.startTime, OnlineTimeManager.now);
        if (EndlessSaleManager.status != EndlessSaleManager.Status.ACTIVE)
            return;
        var left = Profile.endlessSale.endTime - OnlineTimeManager.now;
        var rest = TimeSpan.FromMinutes(90);
        // With 2 hours left the reminder is set for 90 minutes from now, half an hour before the
        // end; with exactly 90 minutes left there is none.
        if (EndlessSaleManager.timeRemaining > rest && EndlessSaleManager.freeItemAvailable())
            WhileRunning("endlessSaleFree", rest, EndlessSaleManager.timeRemaining);
        BeforeEnd("endlessSaleEnd1", left, 12);
        // Six hours before the end: with 10 hours left the delay is 4 hours. It turns negative
        // when fewer than 6 remain.
        WhileRunning("endlessSaleEnd2", left - TimeSpan.FromHours(6), left);
    }

    void ScheduleFirstTryChallengeNotifications()
    {
        if (!IsReady<FirstTryChallengeManager>() || !FirstTryChallengeManager.isUnlocked)
            return;
        WeeklyStart("firstTryChallengeStart", FirstTryChallengeManager.GetNextEventStartTime(), utcNow);
        var status = FirstTryChallengeManager.status;
        // Two deadlines are at work: the player's own run ends at challengeEndTime, where default
        // means that none is set, and the main event ends later or earlier by its own clock.
        if (status == FirstTryChallengeManager.Status.ACTIVE && Profile.firstTryChallenge.challengeEndTime != default)
        {
            var left = Profile.firstTryChallenge.challengeEndTime - utcNow;
            WhileRunning(PickOne("firstTryChallengeRunEnd", 3), left - TimeSpan.FromHours(6), left);
        }
        if (status is FirstTryChallengeManager.Status.PENDING or FirstTryChallengeManager.Status.COOLDOWN or FirstTryChallengeManager.Status.ACTIVE)
            BeforeEnd("firstTryChallengeEnd", FirstTryChallengeManager.timeLeftToMainEvent, 12);
        // The delay is the cooldown, but the limit is the main event, since a new try is only of
        // use while that lasts.
        if (status == FirstTryChallengeManager.Status.COOLDOWN)
            AfterIfPositive(PickOne("firstTryChallengeCooldownEnded", 3), FirstTryChallengeManager.cooldownTimeLeft, remaining: FirstTryChallengeManager.timeLeftToMainEvent);
    }

    void ScheduleChainSaleNotifications()
    {
        if (!IsReady<ChainSaleManager>() || !ChainSaleManager.isUnlocked)
            return;
        NextStart("chainSaleStart", ChainSaleManager.sales.Values.Select(static sale => (sale.startTime, "")));
        if (ChainSaleManager.status != ChainSaleManager.Status.ACTIVE)
            return;
        // Only for a player who has taken nothing from the chain yet.
        if (Profile.chainSale.itemsCollected == 0)
            WhileRunning("chainSaleFreeReward", TimeSpan.FromHours(3), ChainSaleManager.timeRemaining);
        // currentSale is relied on to be there while the status is ACTIVE.
        BeforeEnd("chainSaleEnd", ChainSaleManager.currentSale!.endTime - utcNow, 6);
    }

    void ScheduleNoLossRaceNotifications()
    {
        if (!IsReady<NoLossRaceManager>() || !NoLossRaceManager.isUnlocked)
            return;
        WeeklyStart("noLossRaceStart", NoLossRaceManager.GetNextEventStartTime(), utcNow);
        // end belongs to the main event, not to the single race, whose loss is dated by
        // GetActiveRaceWillLostTime.
        var (status, end) = (NoLossRaceManager.status, NoLossRaceManager.GetMainEventEndTime());
        // Nobody else arrives when the days of the race are over before.
        if (NoLossRaceManager.GetActiveRaceWillLostTime() is var lost && lost < end)
        {
            // If the race is lost in 2 hours, the warning has a delay of 1 hour 45 minutes and the
            // news of the loss one of 2 hours. The warning is limited by the loss, the news by the
            // main event's end.
            AfterIfPositive("noLossRaceDontLose", lost - utcNow - TimeSpan.FromMinutes(15), remaining: lost - utcNow);
            AfterIfPositive("noLossRaceLost", lost - utcNow, remaining: end - utcNow);
        }
        // Meant for players past the introduction who are in no race at the moment; a running one
        // has the status ACTIVE and is left out.
        if (status == NoLossRaceManager.Status.PENDING && !NoLossRaceManager.IsIntroPopupState())
            WhileRunning("noLossRaceReEntry", TimeSpan.FromHours(1), end - utcNow);
        if (status is NoLossRaceManager.Status.PENDING or NoLossRaceManager.Status.ACTIVE)
            BeforeEnd("noLossRaceEnd", end - utcNow, 12);
    }

    void ScheduleCoinChallengeNotifications()
    {
        // There is no start to announce here, so an inactive challenge can leave together with the
        // other checks.
        if (!IsReady<CoinChallengeManager>() || !CoinChallengeManager.isUnlocked || !CoinChallengeManager.IsChallengeActive())
            return;
        BeforeEnd("coinChallengeEnd", Profile.coinChallenge.endDate - utcNow, 12);
        if (IsNear(Profile.coinChallenge.tierItemsCollected, CoinChallengeManager.GetCurrentTierGoalSize(), 0.7f))
            WhileRunning("coinChallengeReminder", TimeSpan.FromMinutes(45), CoinChallengeManager.timeLeft);
    }

    void SchedulePickOneSaleNotifications()
    {
        if (!IsReady<PickOneSaleManager>() || !PickOneSaleManager.isUnlocked)
            return;
        WeeklyStart("pickOneSaleStart", Profile.pickOneSale.startTime, OnlineTimeManager.now);
        var left = Profile.pickOneSale.endTime - OnlineTimeManager.now;
        if (PickOneSaleManager.status == PickOneSaleManager.Status.ACTIVE)
            WhileRunning("pickOneSaleEnd", left - TimeSpan.FromHours(6), left);
    }

    void ScheduleStarTournamentNotifications()
    {
        if (!IsReady<StarTournamentManager>() || !StarTournamentManager.tournament.isUnlocked)
            return;
        var start = StarTournamentManager.GetNextEventTiming(true).startTime;
        // Comes 8 hours after the start, not at it: a start in 2 hours gives a delay of 10. A
        // start that has passed, or a clock that isn't ready, gives none.
        if (OnlineTimeManager.ready && start > utcNow)
            After("starTournamentStart", start - utcNow + TimeSpan.FromHours(8));
        if (StarTournamentManager.status == StarTournamentManager.Status.ACTIVE)
            BeforeEnd("starTournamentEnd", Profile.starTournament.endTime - utcNow, 12);
    }

    void ScheduleCustomEndlessSaleNotifications()
    {
        if (!IsReady<CustomEndlessSaleManager>() || !CustomEndlessSaleManager.isUnlocked)
            return;
        // All known sales are handed over, whatever their dates; picking the right one is left to
        // NextStart.
        NextStart("customEndlessSaleStart", CustomEndlessSaleManager.sales.Values.Select(static sale => (sale.startTime, "")));
        if (CustomEndlessSaleManager.status == CustomEndlessSaleManager.Status.ACTIVE)
            BeforeEnd("customEndlessSaleEnd", CustomEndlessSaleManager.currentSale!.endTime - utcNow, 12);
    }

    void ScheduleSeasonalStoreSaleNotifications()
    {
        if (!IsReady<SeasonalStoreSaleManager>() || !SeasonalStoreSaleManager.isUnlocked)
            return;
        NextStart("seasonalStoreSaleStart", SeasonalStoreSaleManager.sales.Values.Select(static sale => (sale.startTime, "")));
        if (SeasonalStoreSaleManager.status == SeasonalStoreSaleManager.Status.ACTIVE)
            BeforeEnd("seasonalStoreSaleEnd", SeasonalStoreSaleManager.currentSale!.endTime - utcNow, 12);
    }

    void ScheduleSegmentedSaleNotifications()
    {
        // Some have no end.
        if (!IsReady<SegmentedSaleManager>() || !SegmentedSaleManager.IsActive || SegmentedSaleManager.saleEndTime == default)
            return;
        var left = SegmentedSaleManager.saleEndTime - utcNow;
        // One hour before the end: with 3 hours left the delay is 2.
        WhileRunning("segmentedSaleEnd", left - TimeSpan.FromHours(1), left);
    }

    void ScheduleGeneralSaleNotifications()
    {
        var left = GeneralStoreSaleManager.endTime - utcNow;
        if (IsReady<GeneralStoreSaleManager>() && GeneralStoreSaleManager.status == GeneralStoreSaleManager.Status.ACTIVE)
            WhileRunning("generalStoreSaleEnd", left - TimeSpan.FromHours(1), left);
    }

    void SchedulePearlChallengeNotifications()
    {
        if (!IsReady<PearlChallengeManager>() || !PearlChallengeManager.isUnlocked)
            return;
        WeeklyStart("pearlChallengeStart", Profile.pearlChallenge.startTime, utcNow, TimeSpan.FromHours(12));
        if (!PearlChallengeManager.IsChallengeActive())
            return;
        // Either there is enough for a purchase or the player is told that little is missing,
        // never both. The reminder of the end below is independent of this.
        if (PearlChallengeManager.canPurchaseAtLeastOneItem)
            WhileRunning("pearlChallengeBuyReady", TimeSpan.FromHours(2), PearlChallengeManager.timeRemaining);
        else if (IsNear(Profile.pearlChallenge.pearlsCollected, PearlChallengeManager.minPriceForAvailablePurchase, 0.9f))
            WhileRunning("pearlChallengeReminder", TimeSpan.FromMinutes(10), PearlChallengeManager.timeRemaining);
        BeforeEnd("pearlChallengeEnd", Profile.pearlChallenge.endTime - utcNow, 24);
    }

    /// <summary>
    /// Varies the wording by a number from 1 to count; the upper bound of Range is exclusive, hence
    /// the + 1. PickOne("livesFull", 5) gives "livesFull1" to "livesFull5", so count must match the
    /// numbered names that exist.
    /// </summary>
    static string PickOne(string name, int count) => $"{name}{Rng.Range(1, count + 1)}";
}

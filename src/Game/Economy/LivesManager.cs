namespace Tumblebox;

/// <summary>A level costs a life; lives come back with time. All of it is kept in <see cref="ProfileLives"/>.</summary>
public sealed class LivesManager : ManagerBase
{
    public enum State { INITIAL, WAITING, READY }

    /// <summary>How many gifts of spare lives there is room for, without and with those from team mates. Whoever adds one looks before.</summary>
    public const int MAX_VOUCHERS = 10;
    public const int MAX_VOUCHERS_WITH_HELPS = 15;

    /// <summary>What somebody who never bought anything can have ahead.</summary>
    static readonly TimeSpan MOST_UNLIMITED_FOR_FREE = TimeSpan.FromHours(24);

    static State m_state;

    /// <summary>The level that was paid for is not there yet.</summary>
    static bool m_isOwed;

    public static event Action<LifeVoucher>? OnVoucherAdded;
    public static event Action? OnVoucherAmountChanged;

    public static LivesManager instance => Current<LivesManager>();

    /// <summary>Lives come back only while the server tells the time, and by its clock. Otherwise the device's own counts, also without a connection.</summary>
    public bool requireOnlineTime { get; set; }

    /// <summary>Nobody has paid for the last level: it was started for free, or has given its life back.</summary>
    public static bool isUsedUnlimitedLives { get; private set; }

    /// <summary>The last level was paid by somebody who had more lives than come back by themselves.</summary>
    public static bool isBeyondMaxRechargeCap { get; private set; }

    public static int maxLivesRechargeCap => Config.GetValue("lives.rechargeCap", 0);
    public static TimeSpan rechargeInterval => TimeSpan.FromMinutes(Config.GetValue("lives.rechargeDuration", 0f));

    /// <summary>For now a level costs none.</summary>
    public static bool areUnlimited => lives.unlimitedEndTime > OnlineTimeManager.utcNow;

    /// <summary>The player needs no more of them.</summary>
    public static bool areEnough => areUnlimited || lives.count >= maxLivesRechargeCap;

    /// <summary>Zero when none is to come.</summary>
    public static TimeSpan timeToNextRecharge
    {
        get
        {
            if (!isRecharging)
                return TimeSpan.Zero;
            var time = TimeUtils.ClampTimeSpan(lives.nextRechargeTime - GetTime());
            return time < rechargeInterval ? time : rechargeInterval;
        }
    }

    /// <summary>Only means something while lives are missing.</summary>
    public static TimeSpan timeToFullRecharge =>
        isRecharging ? timeToNextRecharge + rechargeInterval * (maxLivesRechargeCap - lives.count - 1) : TimeSpan.MinValue;

    /// <summary>All spare lives.</summary>
    public static int livesBankBalance => lives.vouchers.Sum(static voucher => voucher.count);

    /// <summary>Only what team mates send finds room yet.</summary>
    public static bool isBankFull => lives.vouchers.Count >= MAX_VOUCHERS;

    static ProfileLives lives => Profile.lives;
    static bool isRecharging => m_state == State.READY && lives.count < maxLivesRechargeCap;
    static bool hasClock => !instance.requireOnlineTime || OnlineTimeManager.ready;

    public override void Init()
    {
        // The first levels follow one another, and nobody pays for them.
        (isUsedUnlimitedLives, isBeyondMaxRechargeCap) = (true, false);
        m_initialized = true;
        SetState(State.WAITING);
        App.OnQuit += PayBack;
    }

    /// <summary>Once it is ready, it gives what has come back.</summary>
    public static void SetState(State state)
    {
        m_state = state;
        if (state == State.READY)
            UpdateRecharge();
    }

    /// <summary>UTC. The minimum date while the clock that counts is not known.</summary>
    public static DateTime GetTime() => !instance.requireOnlineTime ? Clock.utcNow : OnlineTimeManager.ready ? OnlineTimeManager.utcNow : default;

    /// <summary>Pays for a level. False when the player has nothing to pay with.</summary>
    public static bool TryToTakeOneLife()
    {
        var isUnlimited = areUnlimited;
        if (!isUnlimited && lives.count < 1)
            return false;
        isUsedUnlimitedLives = isUnlimited;
        isBeyondMaxRechargeCap = !isUnlimited && lives.count > maxLivesRechargeCap;
        if (!isUnlimited)
            lives.count--;
        m_isOwed = true;
        return true;
    }

    /// <summary>The level is there: whoever leaves now has lost it.</summary>
    public static void Settle() => m_isOwed = false;

    /// <summary>The life that the last level cost: it was won, or never began.</summary>
    public static void GiveLifeBack()
    {
        if (!isUsedUnlimitedLives)
            lives.count = isBeyondMaxRechargeCap ? lives.count + 1 : Math.Min(lives.count + 1, maxLivesRechargeCap);
        // The next one may follow at once, and cost nothing.
        (isUsedUnlimitedLives, m_isOwed) = (true, false);
    }

    public static void AddVoucher(LifeVoucher.SourceType sourceType, string sourceData, int count)
    {
        var voucher = new LifeVoucher(sourceType, sourceData, count);
        lives.vouchers.Add(voucher);
        Profile.Save();
        Events.Raise(OnVoucherAdded, voucher);
        Events.Raise(OnVoucherAmountChanged);
    }

    /// <summary>Spare lives become lives. Those that find no room stay spare.</summary>
    public static bool ConsumeVoucher(int idx)
    {
        var room = maxLivesRechargeCap - lives.count;
        if (idx < 0 || idx >= lives.vouchers.Count || room <= 0)
            return false;
        var voucher = lives.vouchers[idx];
        lives.count += Math.Min(voucher.count, room);
        if (voucher.count > room)
            lives.vouchers[idx] = new(voucher.sourceType, voucher.sourceData, voucher.count - room);
        else
            lives.vouchers.RemoveAt(idx);
        Profile.Save();
        Events.Raise(OnVoucherAmountChanged);
        return true;
    }

    /// <summary>Adds to what is left of it.</summary>
    public static void GiveUnlimitedLives(int minutes) => lives.unlimitedEndTime = TimeUtils.Prolong(lives.unlimitedEndTime, minutes);

    protected override void Update()
    {
        if (m_state == State.INITIAL || !hasClock)
            return;
        SetState(State.READY);
        VerifyUnlimitedEndDate();
    }

    /// <summary>A film or the curtain still lay between "Play" and the level when the game was closed.</summary>
    static void PayBack()
    {
        if (!m_isOwed)
            return;
        GiveLifeBack();
        Profile.Save();
    }

    /// <summary>Also catches up on the time in which the game was closed or the computer slept. The next save keeps it; until then it can be counted again.</summary>
    static void UpdateRecharge()
    {
        var (now, cap, interval) = (GetTime(), maxLivesRechargeCap, rechargeInterval);
        // Somebody may have turned the clock back.
        if (lives.count >= cap || lives.nextRechargeTime > now + interval)
            lives.nextRechargeTime = now + interval;
        for (; lives.count < cap && lives.nextRechargeTime <= now; lives.nextRechargeTime += interval)
            lives.count++;
    }

    static void VerifyUnlimitedEndDate()
    {
        if (lives.unlimitedEndTime == default || Profile.previousPurchases.purchases.Count > 0)
            return;
        var latest = OnlineTimeManager.utcNow + MOST_UNLIMITED_FOR_FREE;
        if (lives.unlimitedEndTime <= latest)
            return;
        lives.unlimitedEndTime = latest;
        Profile.Save();
    }
}

namespace Tumblebox;

public partial class Level
{
    const float LOW_TIME_THRESHOLD = 5;
    const float PRE_GAME_BOOST_ACTIVATION_DELAY = 1.2f;
    const float PRE_GAME_BOOST_ACTIVATION_INTERVAL = 1.2f;

    static readonly TimeSpan LONGEST_FREE_PERIOD = TimeSpan.FromHours(24);

    bool m_pausedByMagnet;

    /// <summary>It can't help just now, and costs nothing. With its name in the configuration.</summary>
    public static event Action<string>? OnBoosterRefused;

    /// <inheritdoc cref="UseBooster"/>
    public bool UseHint(bool free) => UseBooster(Boost.Type.HINT, free);

    /// <inheritdoc cref="UseBooster"/>
    public bool UseSuperHint(bool free) => UseBooster(Boost.Type.SUPER_HINT, free);

    /// <inheritdoc cref="UseBooster"/>
    public bool UseMagnet(bool free) => UseBooster(Boost.Type.MAGNET, free);

    /// <inheritdoc cref="UseBooster"/>
    public bool UseFreezeTime(bool free) => UseBooster(Boost.Type.FREEZE_TIME, free);

    /// <summary>Whirls the heap up when the fan has charged.</summary>
    /// <param name="overrideAssist">The share of the goals that comes up, 0 to 1; at 0 the level's own.</param>
    public bool Shuffle(float overrideAssist)
    {
        if (m_state != State.GAME_ON || timeRemaining <= 0 || !m_shuffle.Use(m_goals, overrideAssist > 0 ? overrideAssist : assist / 100))
        {
            Events.Raise(OnBoosterRefused, "shuffle");
            return true;
        }
        stats.shufflesUsed++;
        Profile.Save();
        LevelReport.PowerUpUsed(this, "shuffle");
        return true;
    }

    /// <param name="free">A lesson uses it: it costs nothing and isn't counted.</param>
    /// <returns>False only when the player has none of them.</returns>
    public bool UseBooster(Boost.Type type, bool free)
    {
        var isPossible = m_state == State.GAME_ON && timeRemaining > 0 && Input.touchCount <= 1;
        if (isPossible && !free && Profile.player[type] < 1)
            return false;
        var name = JSONUtils.EnumToKey(type);
        if (!isPossible || !Apply(type, free))
        {
            Events.Raise(OnBoosterRefused, name);
            return true;
        }
        if (free)
            return true;
        CountUsed(type);
        FeedbackManager.OnUsed(name);
        Profile.progress.boostersUsed++;
        Profile.Save();
        LevelReport.PowerUpUsed(this, name);
        Tell(OnBoosterUsed);
        return true;
    }

    bool Apply(Boost.Type type, bool free) => type switch
    {
        Boost.Type.HINT => m_hint.Use(free),
        Boost.Type.SUPER_HINT => m_superHint.Use(free),
        Boost.Type.MAGNET => ApplyMagnet(),
        Boost.Type.FREEZE_TIME => m_freezeTime.Use(),
    };

    bool ApplyMagnet()
    {
        if (!m_magnet.Use())
            return false;
        // What it brings must not come too late.
        if (timeRemaining < LOW_TIME_THRESHOLD && timerTicking)
        {
            m_pausedByMagnet = true;
            timerTicking = false;
        }
        return true;
    }

    void CountUsed(Boost.Type type)
    {
        Profile.player[type]--;
        _ = type switch
        {
            Boost.Type.HINT => stats.hintsUsed++,
            Boost.Type.SUPER_HINT => stats.superHintsUsed++,
            Boost.Type.MAGNET => stats.magnetsUsed++,
            Boost.Type.FREEZE_TIME => stats.freezeTimeUsed++,
        };
    }

    void OnMagnetDone()
    {
        if (!m_pausedByMagnet)
            return;
        timerTicking = true;
        m_pausedByMagnet = false;
    }

    /// <summary>Starts what the player chose before the level, one after the other.</summary>
    /// <returns>Seconds until all of it has begun.</returns>
    float ApplyPreGameBoosts()
    {
        var delay = PRE_GAME_BOOST_ACTIVATION_DELAY;
        var isAnyApplied = false;
        if (TakePreGameBoost(PreGameBoost.Type.CHARGED_FAN))
        {
            stats.chargedFanUsed++;
            m_shuffle.Reset();
            m_chargedFan.Activate(delay);
            Finish(PreGameBoost.Type.CHARGED_FAN);
        }
        if (TakePreGameBoost(PreGameBoost.Type.EXTRA_TIME))
        {
            stats.extraTimeUsed++;
            m_extraTime.Activate(Config.GetValue("game.preGameBoosts.extraTime.timeAdded", 0f), delay);
            Finish(PreGameBoost.Type.EXTRA_TIME);
        }
        if (TakePreGameBoost(PreGameBoost.Type.SUPER_LIGHTNING))
        {
            stats.superLightningUsed++;
            m_lightningBolts.Activate(Config.GetValue("game.preGameBoosts.superLightning.itemsToRemove", 0), delay);
            Finish(PreGameBoost.Type.SUPER_LIGHTNING);
        }
        Profile.Save();
        return isAnyApplied ? delay : 0;

        void Finish(PreGameBoost.Type type)
        {
            isAnyApplied = true;
            delay += PRE_GAME_BOOST_ACTIVATION_INTERVAL;
            // The first one is a present that comes with its lesson.
            if (Profile.progress.level <= GetUnlockLevel(type))
                return;
            Profile.progress.boostersUsed++;
            Tell(OnBoosterUsed);
        }
    }

    /// <summary>False when the player wants none. One that is free for a time costs nothing.</summary>
    bool TakePreGameBoost(PreGameBoost.Type type)
    {
        var (boost, now) = (Profile.player[type], OnlineTimeManager.utcNow);
        var isFree = now < boost.unlimitedEndTime;
        if (!boost.selected && !isFree || Profile.progress.level < GetUnlockLevel(type))
            return false;
        if (!isFree)
        {
            boost.count--;
            FeedbackManager.OnUsed(JSONUtils.EnumToKey(type));
            if (boost.count < 1)
                boost.selected = false;
        }
        else if (boost.unlimitedEndTime - now > LONGEST_FREE_PERIOD && Profile.previousPurchases.purchases.Count == 0)
        {
            boost.unlimitedEndTime = now + LONGEST_FREE_PERIOD;
        }
        LevelReport.PowerUpUsed(this, JSONUtils.EnumToKey(type));
        return true;
    }

    /// <summary>From 0, like the player's own.</summary>
    static int GetUnlockLevel(PreGameBoost.Type type) => Config.GetValue($"game.preGameBoosts.{JSONUtils.EnumToKey(type)}.unlockLevel", 0) - 1;
}

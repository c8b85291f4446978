namespace Tumblebox.Workshop;

// Levels are won and lost by the time that they take. Boosters and toys of events count for as much as on a real board.
sealed partial class Life
{
    /// <summary>Until the toys have come to rest.</summary>
    const double INTRO_SECONDS = 2.3;

    /// <summary>A video on the way.</summary>
    const double VIDEO_SECONDS = 30;

    /// <summary>From here on one reaches for a booster; whoever has more time than that looks for toys of events.</summary>
    const double HURRY = 0.95;
    const double EVENT_TOY_SECONDS = 1.3;

    /// <summary>Goals whose search is spared by a booster that brings three.</summary>
    const double MANY = 2.5;

    /// <summary>Coins that one likes to keep for a hard level, for a second offer, for boosters.</summary>
    const int RESERVE = 150, COMFORT = 600, WEALTH = 700;

    /// <summary>Of each kind before a level: what lies above it is used without need.</summary>
    const int PLENTY = 4;

    /// <summary>Seconds that the player would still need when the time is up; below 0 there are some left.</summary>
    double m_missing;

    bool isPlaying => m_level.state == Level.State.GAME_ON && !m_level.paused && !PopupManager.showing;

    void Play()
    {
        var result = Scene.Find<LevelCompletePanel>();
        if (result != null && result.visible)
        {
            TryTap(result, "ContinueButton");
            return;
        }
        if (!isPlaying)
            return;
        m_host.RunSeconds(INTRO_SECONDS);
        if (!isPlaying)
            return;
        var (needed, available) = UseBoosters(FindNeeded(), FindAvailable());
        if (!isPlaying)
            return;
        var each = EVENT_TOY_SECONDS * m_habits.slowness;
        foreach (var toy in m_level.board.FindItems(static item => true))
        {
            if (needed + each < HURRY * available && TryCollect(toy))
                needed += each;
        }
        m_missing = needed - available;
        Finish(Math.Min(needed, available));
    }

    double FindNeeded()
    {
        // Holidays let one choose, and whoever lives here takes the cosy way.
        double seconds = m_level.mode == Level.Mode.HOLIDAY_CHALLENGE ? m_level.duration / 2 : m_times.Find(m_level.originalIndex + 1, Profile.progress.difficulty).seconds;
        var luck = Math.Sqrt(-2 * Math.Log(1 - m_random.NextDouble())) * Math.Cos(2 * Math.PI * m_random.NextDouble());
        seconds *= m_habits.slowness * Math.Exp(m_habits.luck * luck);
        // Fewer toys are in the way, not fewer to find.
        seconds *= 0.4 + 0.6 * m_level.superEaseFactor;
        if (m_level.dailyEase)
            seconds *= 0.87;
        if (m_level.stats.superLightningUsed > 0)
            seconds *= 0.9;
        if (m_level.stats.chargedFanUsed > 0)
            seconds *= 0.95;
        return seconds * Math.Pow(0.97, m_level.board.FindItems(static item => item.type == Item.Type.LIGHTNING_BOLT).Count);
    }

    /// <summary>Not each clock on the board is found.</summary>
    double FindAvailable() =>
        m_level.timeRemaining + 0.7 * Config.GetValue("game.elements.clock.timeAdded", 0f) * m_level.board.FindItems(static item => item.type == Item.Type.CLOCK).Count;

    (double needed, double available) UseBoosters(double needed, double available)
    {
        var (player, goal) = (Profile.player, needed / m_times.Find(m_level.originalIndex + 1, Profile.progress.difficulty).goals);
        for (var left = m_level.badge == Level.Badge.NONE ? 2 : 4; left > 0 && needed > HURRY * available; left--)
        {
            // Whoever can afford it doesn't go without.
            if (player.superHints + player.freezeTime + player.magnets + player.hints == 0 && player.coins > COMFORT && IsOpen("superHint"))
            {
                player.coins -= Config.GetValue("game.boosts.superHint.price", 0);
                player.superHints += Config.GetValue("game.boosts.superHint.packAmount", 0);
            }
            if (player.superHints > 0 && IsOpen("superHint") && m_level.UseSuperHint(false))
                needed -= MANY * goal;
            else if (player.freezeTime > 0 && IsOpen("freezeTime") && m_level.UseFreezeTime(false))
                available += Config.GetValue("game.boosts.freezeTime.duration", 0f);
            else if (player.magnets > 0 && IsOpen("magnet") && m_level.UseMagnet(false))
                needed -= MANY * goal;
            else if (player.hints > 0 && IsOpen("hint") && m_level.UseHint(false))
                needed -= goal;
            m_host.RunSeconds(0.1);
        }
        return (needed, available);

        static bool IsOpen(string boost) => Profile.progress.level + 1 >= Config.GetValue($"game.boosts.{boost}.unlockLevel", 0);
    }

    bool TryCollect(Item toy)
    {
        if (toy.id == m_level.stats.warmUpItem)
            m_level.stats.warmUpCollected++;
        else if (ManagerBase.All<ILevelEvent>().FirstOrDefault(levelEvent => levelEvent.IsOwn(toy)) is { } owner)
            owner.Count(toy, m_level.stats);
        else
            return false;
        return true;
    }

    void Finish(double seconds)
    {
        Wait(seconds);
        m_level.stats.totalDuration += (float)seconds;
        if (m_missing > 0)
        {
            m_level.CheatTimeUp();
            m_host.RunUntil(() => m_level.state == Level.State.DEFEAT_TIME_UP, 5);
            return;
        }
        m_levelsSinceLook++;
        m_level.timeRemaining = (float)Math.Max(1, -m_missing);
        m_level.CheatWin();
        m_host.RunUntil(() => m_level.state == Level.State.VICTORY, 5);
    }

    /// <summary>One sees how many toys are missing, and buys time when that should do.</summary>
    void RunOutOfTime(Popup popup)
    {
        var guess = m_missing * (0.8 + 0.4 * m_random.NextDouble());
        var offer = Math.Min(2, m_level.timeUpShowCount - 1);
        var (price, time) = (Config.GetArray<int>("game.revive.price")![offer], Config.GetArray<int>("game.revive.coinsTimeAdded")![offer]);
        var videoTime = Config.GetValue("game.revive.rewardedVideoTimeAdded", 0);
        var ads = Profile.advertisement;
        var isOffered = ads.GetRVOotCounterPerDay() > 0 && ads.ootRVCounterLeftPerLevel > 0 && Profile.progress.level + 1 >= Config.GetValue("game.revive.rewardedVideoMinimumLevel", 0);
        if (isOffered && guess < videoTime && m_random.NextDouble() < m_habits.videos)
        {
            ads.HandleWatchedRVOot();
            Wait(VIDEO_SECONDS);
            popup.Close(false, new() { ["time"] = videoTime, ["revive_type"] = "RewardedVideo" });
            GoOn(videoTime);
        }
        else if (guess < time && Profile.player.coins >= price + (m_level.badge == Level.Badge.NONE ? RESERVE : 0) && (offer == 0 || Profile.player.coins > COMFORT))
        {
            popup.OnClick("BuyButton");
            GoOn(time);
        }
        else
        {
            popup.Close(true);
        }

        void GoOn(double added)
        {
            m_host.RunSeconds(0.2);
            var played = Math.Min(added, m_missing);
            m_missing -= added;
            Finish(played);
        }
    }

    void ChooseBoosts()
    {
        var (player, attempts) = (Profile.player, Profile.progress.attempts);
        var isHard = LevelManager.GetMetaProperties(Profile.progress.level, false)?.badge > Level.Badge.NONE;
        var wanted = (isHard ? 1 : 0) + (attempts > 0 ? 1 : 0) + (attempts > 2 ? 1 : 0);
        foreach (var (boost, name) in new[] { (player.extraTime, "extraTime"), (player.superLightning, "superLightning"), (player.chargedFan, "chargedFan") })
        {
            var key = $"game.preGameBoosts.{name}";
            if (Profile.progress.level + 1 < Config.GetValue($"{key}.unlockLevel", 0))
                continue;
            if (boost.count == 0 && wanted > 0 && player.coins > WEALTH)
            {
                player.coins -= Config.GetValue($"{key}.price", 0);
                boost.count += Config.GetValue($"{key}.packAmount", 0);
            }
            boost.selected = boost.count > PLENTY || boost.count > 0 && wanted > 0;
            wanted -= boost.selected ? 1 : 0;
        }
    }
}

/*
 * Reads the reward tables, draws prizes from them and gives those to the player. Init fills the
 * static tables from the resource, and Load or LoadRemote can then replace single ids. GetRewards
 * draws one alternative per slot; Claim passes each prize to Give, then saves and reports. Init
 * also arranges that prizes still open in the profile are claimed once all managers are
 * initialized.
 */
namespace Tumblebox;

/// <summary>Knows what every chest, gift and prize holds, and gives it to the player.</summary>
public sealed class RewardManager : ManagerBase
{
    const string PATH = "JSON/Rewards.json";

    /// <summary>By what name each kind is reported.</summary>
    static readonly (Reward.Type type, string key)[] REPORTED =
    [
        (Reward.Type.COIN, "coinsReceived"),
        (Reward.Type.HINT, "hintsReceived"),
        (Reward.Type.SUPER_HINT, "superHintsReceived"),
        (Reward.Type.FREEZE_TIME, "freezeTimeReceived"),
        (Reward.Type.MAGNET, "magnetsReceived"),
        (Reward.Type.SUPER_LIGHTNING, "superlightningReceived"),
        (Reward.Type.EXTRA_TIME, "extraTimeReceived"),
        (Reward.Type.CHARGED_FAN, "chargedFanReceived"),
        (Reward.Type.LIFE, "livesReceived"),
        (Reward.Type.REFILL_LIFE, "refillLivesReceived"),
        (Reward.Type.UNLIMITED_LIFE, "unlimitedLivesReceived"),
        (Reward.Type.UNLIMITED_EXTRA_TIME, "unlimitedExtraTimeReceived"),
        (Reward.Type.UNLIMITED_CHARGED_FAN, "unlimitedChargedFanReceived"),
        (Reward.Type.UNLIMITED_SUPER_LIGHTNING, "unlimitedSuperLightningReceived"),
        (Reward.Type.DOUBLE_WEEKLY, "doubleSeasonal"),
    ];

    /// <summary>For each id its slots, and for each slot the alternatives of which one is drawn.</summary>
    static Dictionary<string, Reward[][]>? m_rewards;

    /// <summary>
    /// Raised at the end of Init only; tables that Load or LoadRemote replace later don't raise it.
    /// </summary>
    public static event Action? OnLoaded;

    public static RewardManager instance => Current<RewardManager>();

    public override void Init()
    {
        // Starts empty, so tables that were loaded before Init are gone. Remote ones have to come
        // after it.
        m_rewards = [];
        Load(JSONUtils.LoadResource(PATH));
        m_initialized = true;
        // Claiming works through other managers, so it waits until all of them are initialized.
        InitializationManager.OnManagersInitialized += static () => Profile.openRewards.Claim();
        Events.Raise(OnLoaded);
    }

    /// <summary>Replaces the tables that the document names.</summary>
    public static void Load(JsonNode node)
    {
        // A table is built completely before it is assigned, so one that fails halfway leaves the
        // old one in place. Ids are replaced one by one: if the second of three is malformed, the
        // first is already new, and the second and third stay as they were.
        foreach (var (id, slots) in node.members)
            (m_rewards ??= [])[id] = [.. Elements(slots, id).Select(slot => Elements(slot, id).Select(entry => Read(entry, id)).ToArray())];
    }

    /// <summary>Tables from outside. What makes no sense ends it, and all others stay.</summary>
    public static void LoadRemote(string data)
    {
        // Catches only text that is no JSON and tables of the wrong shape; any other error goes on
        // to the caller.
        try
        {
            Load(JsonNode.Parse(data));
        }
        catch (Exception error) when (error is System.Text.Json.JsonException or InvalidDataException)
        {
            Log.Warning($"The remote rewards could not be read: {error.Message}");
        }
    }

    /// <summary>Draws anew at each call: whoever shows prizes before they are given keeps them. Null when there is no such table.</summary>
    public static Reward[]? GetRewards(string? rewardId)
    {
        // Null means there is no such table, while a known one may give an empty array when
        // nothing worth having was drawn. Claim treats both alike.
        if (string.IsNullOrEmpty(rewardId) || m_rewards == null || !m_rewards.TryGetValue(rewardId, out var slots))
            return null;
        var drawn = new List<Reward>(slots.Length);
        foreach (var slot in slots)
        {
            var reward = Utils.GetRandomElementByWeight(slot, static r => r.weight);
            if (reward is { type: Reward.Type.LIFE })
            {
                // Promises no more spare lives than there is room for: with 8 vouchers and a prize
                // of 3, room is min(10 - 8, 3) = 2. Help from team mates can bring the vouchers to
                // 12, and room to -2; the check on the amount below then drops the prize.
                var room = Math.Min(LivesManager.MAX_VOUCHERS - Profile.lives.vouchers.Count, reward.amount);
                // A new record, because the drawn one belongs to the table and must keep its
                // amount for later draws.
                if (room != reward.amount)
                    reward = new(Reward.Type.LIFE, room);
            }
            // An alternative of type NONE is how a slot can come out empty. Nulls and amounts of
            // zero or less are dropped here too.
            if (reward is { type: not Reward.Type.NONE, amount: > 0 })
                drawn.Add(reward);
        }
        return [.. drawn];
    }

    /// <summary>For who followed a reminder.</summary>
    public static Reward[] GetComeBackRewards() =>
    [
        new(Reward.Type.MAGNET, Config.GetValue("notifications.comeBackMagnetReward", 0)),
        new(Reward.Type.SUPER_HINT, Config.GetValue("notifications.comeBackSuperHintReward", 0)),
    ];

    /// <summary>
    /// Draws at this moment, so prizes that were already shown must go through the other overload,
    /// or the player may get different ones. An unknown id gives nothing.
    /// </summary>
    public static void Claim(string id, string transactionName, Dictionary<string, object?>? addedParameters = null) =>
        Claim(GetRewards(id), transactionName, addedParameters);

    /// <summary>Gives them to the player, saves and reports it.</summary>
    public static void Claim(Reward[]? rewards, string transactionName, Dictionary<string, object?>? addedParameters = null)
    {
        // With nothing to give, it neither saves nor reports.
        if (rewards is not { Length: > 0 })
            return;
        foreach (var reward in rewards)
            Give(reward);
        Profile.Save();
        Report(rewards, transactionName, addedParameters);
    }

    /// <summary>For those who save and report it themselves.</summary>
    public static void Give(Reward reward)
    {
        var (player, amount) = (Profile.player, reward.amount);
        // NONE has no case and gives nothing. A new kind needs a case here to reach the player,
        // and an entry in REPORTED to be counted.
        switch (reward.type)
        {
            case Reward.Type.COIN:
                player.coins += amount;
                break;
            case Reward.Type.LIFE:
                // The bank may have filled since the draw, so room is checked again before each
                // life, and what doesn't fit is dropped. Each life becomes a voucher of its own,
                // and AddVoucher saves every time.
                for (var i = 0; i < amount && !LivesManager.isBankFull; i++)
                    LivesManager.AddVoucher(LifeVoucher.SourceType.REWARD, "", 1);
                break;
            case Reward.Type.REFILL_LIFE:
                // These can be played at once and don't go to the bank. They stop at the recharge
                // cap: with a cap of 5, 4 lives and a refill of 3 make 5.
                Profile.lives.count = Math.Min(Profile.lives.count + amount, LivesManager.maxLivesRechargeCap);
                break;
            case Reward.Type.UNLIMITED_LIFE:
                LivesManager.GiveUnlimitedLives(amount);
                break;
            case Reward.Type.DOUBLE_WEEKLY:
                WeeklyChallengeManager.GiveDoubleItemsReward(amount);
                break;
            case Reward.Type.MAGNET:
                player.magnets += amount;
                break;
            case Reward.Type.HINT:
                player.hints += amount;
                break;
            case Reward.Type.SUPER_HINT:
                player.superHints += amount;
                break;
            case Reward.Type.FREEZE_TIME:
                player.freezeTime += amount;
                break;
            case Reward.Type.EXTRA_TIME:
                player.extraTime.count += amount;
                break;
            case Reward.Type.CHARGED_FAN:
                player.chargedFan.count += amount;
                break;
            case Reward.Type.SUPER_LIGHTNING:
                player.superLightning.count += amount;
                break;
            case Reward.Type.UNLIMITED_EXTRA_TIME:
                player.extraTime.GiveUnlimited(amount);
                break;
            case Reward.Type.UNLIMITED_CHARGED_FAN:
                player.chargedFan.GiveUnlimited(amount);
                break;
            case Reward.Type.UNLIMITED_SUPER_LIGHTNING:
                player.superLightning.GiveUnlimited(amount);
                break;
        }
    }

    static void Report(Reward[] rewards, string transactionName, Dictionary<string, object?>? addedParameters)
    {
        var report = new Dictionary<string, object?> { ["rewardSource"] = transactionName };
        // Every listed kind gets its key, also with 0: prizes of 20 and 30 coins give 50 for coins
        // and 0 for hints. The sums are of what was handed in, not of what Give found room for.
        foreach (var (type, key) in REPORTED)
            report[key] = rewards.Where(reward => reward.type == type).Sum(static reward => reward.amount);
        if (PearlChallengeManager.IsChallengeActive())
            report["pearlBalance"] = Profile.pearlChallenge.pearlsCollected;
        // TryAdd lets the caller add keys but not replace those set above, such as the source.
        foreach (var (key, value) in addedParameters ?? [])
            report.TryAdd(key, value);
        AnalyticsManager.ReportEvent("rewardReceived", report);
    }

    /// <summary>
    /// Checks both levels, the table and each of its slots. LoadRemote catches this exception;
    /// during Init nothing here does.
    /// </summary>
    static JsonNode Elements(JsonNode node, string id) => node.isArray ? node : throw new InvalidDataException($"The rewards \"{id}\" are no lists of lists.");

    /// <summary>
    /// The constructor applies the configured multiplier, so amounts are fixed when a table is
    /// loaded, and a multiplier that changes later counts only for tables loaded after it.
    /// </summary>
    static Reward Read(JsonNode node, string id) => node.isObject ? new(node) : throw new InvalidDataException($"The rewards \"{id}\" hold something that is no prize.");
}

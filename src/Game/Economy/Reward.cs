using System.Collections.Frozen;

namespace Tumblebox;

/// <summary>A prize: what, and how much of it. Tables hand out their own records, so nobody changes one that was given to them.</summary>
public sealed class Reward
{
    public enum Type
    {
        NONE,
        COIN,

        /// <summary>Goes to the spare lives.</summary>
        LIFE,
        REFILL_LIFE,
        UNLIMITED_LIFE,
        DOUBLE_WEEKLY,
        MAGNET,
        HINT,
        SUPER_HINT,
        FREEZE_TIME,
        EXTRA_TIME,
        CHARGED_FAN,
        SUPER_LIGHTNING,
        UNLIMITED_EXTRA_TIME,
        UNLIMITED_CHARGED_FAN,
        UNLIMITED_SUPER_LIGHTNING,
    }

    const int COIN_STEP = 5;

    /// <summary>No chest holds more. Tables come from outside, too.</summary>
    const int MOST = 100_000;

    /// <summary>What people and catalogues call the kinds, as <see cref="Utils.NormalizedString"/> leaves it.</summary>
    static readonly FrozenDictionary<string, Type> NAMES = new Dictionary<string, Type>
    {
        ["none"] = Type.NONE, ["nothing"] = Type.NONE,
        ["coin"] = Type.COIN, ["coins"] = Type.COIN,
        ["life"] = Type.LIFE, ["lives"] = Type.LIFE,
        ["refilllife"] = Type.REFILL_LIFE, ["refilllives"] = Type.REFILL_LIFE,
        ["unlimitedlife"] = Type.UNLIMITED_LIFE, ["unlimitedlives"] = Type.UNLIMITED_LIFE,
        ["doubleweekly"] = Type.DOUBLE_WEEKLY, ["x2weekly"] = Type.DOUBLE_WEEKLY,
        ["magnet"] = Type.MAGNET, ["magnets"] = Type.MAGNET,
        ["hint"] = Type.HINT, ["hints"] = Type.HINT,
        ["superhint"] = Type.SUPER_HINT, ["superhints"] = Type.SUPER_HINT,
        ["freeze"] = Type.FREEZE_TIME, ["freezetime"] = Type.FREEZE_TIME, ["freezetimes"] = Type.FREEZE_TIME,
        ["time"] = Type.EXTRA_TIME, ["extratime"] = Type.EXTRA_TIME,
        ["fan"] = Type.CHARGED_FAN, ["chargefan"] = Type.CHARGED_FAN, ["chargedfan"] = Type.CHARGED_FAN, ["activatefan"] = Type.CHARGED_FAN,
        ["lightning"] = Type.SUPER_LIGHTNING, ["lightningstorm"] = Type.SUPER_LIGHTNING, ["superlightning"] = Type.SUPER_LIGHTNING,
        ["unlimitedextratime"] = Type.UNLIMITED_EXTRA_TIME,
        ["unlimitedchargedfan"] = Type.UNLIMITED_CHARGED_FAN,
        ["unlimitedsuperlightning"] = Type.UNLIMITED_SUPER_LIGHTNING,
    }.ToFrozenDictionary();

    public Reward() { }

    public Reward(Type type, int amount, float weight = 0) => (this.type, this.amount, this.weight) = (type, amount, weight);

    /// <summary>An entry of a table.</summary>
    public Reward(JsonNode node) => Deserialize(node);

    /// <summary>A part of what was bought.</summary>
    public Reward(Payout payout)
    {
        type = (payout.type, payout.subtype) switch
        {
            (Payout.Kind.CURRENCY, "coins") => Type.COIN,
            (Payout.Kind.RESOURCE, "hints") => Type.HINT,
            (Payout.Kind.RESOURCE, "superHints") => Type.SUPER_HINT,
            (Payout.Kind.RESOURCE, "freezeTime") => Type.FREEZE_TIME,
            (Payout.Kind.RESOURCE, "magnets") => Type.MAGNET,
            (Payout.Kind.RESOURCE, "extraTime") => Type.EXTRA_TIME,
            (Payout.Kind.RESOURCE, "superLightning") => Type.SUPER_LIGHTNING,
            (Payout.Kind.RESOURCE, "chargedFan") => Type.CHARGED_FAN,
            (Payout.Kind.RESOURCE, "unlimitedLives") => Type.UNLIMITED_LIFE,
            (Payout.Kind.RESOURCE, "unlimitedExtraTime") => Type.UNLIMITED_EXTRA_TIME,
            (Payout.Kind.RESOURCE, "unlimitedChargedFan") => Type.UNLIMITED_CHARGED_FAN,
            (Payout.Kind.RESOURCE, "unlimitedSuperLightning") => Type.UNLIMITED_SUPER_LIGHTNING,
            (Payout.Kind.RESOURCE, "doubleWeekly") => Type.DOUBLE_WEEKLY,
            _ => Type.NONE,
        };
        amount = (int)Math.Round(payout.amount);
    }

    [Saved] public Type type { get; set; }

    /// <summary>A number of things, or minutes of what is unlimited or doubled.</summary>
    [Saved] public int amount { get; set => field = Math.Min(value, MOST); }

    /// <summary>How likely it is among others.</summary>
    [Saved] public float weight { get; set; }

    public static Type ParseType(string? text) => NAMES.GetValueOrDefault(Utils.NormalizedString(text));

    public JsonNode Serialize() => SavedAttribute.Save(this);

    /// <summary>Reads an entry of a table. A profile that keeps a prize marks it as saved: what was drawn isn't multiplied again.</summary>
    public void Deserialize(JsonNode node)
    {
        type = ParseType(node["type"].asString);
        amount = ApplyFactor(node["amount"].asInt, type == Type.COIN ? COIN_STEP : 1);
        weight = node["weight"].asFloat;
    }

    /// <summary>More or less of everything, as the configuration wants it; never nothing.</summary>
    public static int ApplyFactor(int amount, int roundTo) =>
        Math.Max((int)Utils.RoundToNearest(Config.GetValue("game.rewardMultiplier", 1f) * amount, roundTo), roundTo);
}

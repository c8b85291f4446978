namespace Tumblebox;

/// <summary>What the player owns.</summary>
public sealed partial class ProfilePlayer() : ProfileEntry("player")
{
    const int COINS_KEY = 0x2C61B0F5;
    const int MAGNETS_KEY = 0x51D34A87;
    const int HINTS_KEY = 0x6B7F0E29;
    const int SUPER_HINTS_KEY = 0x14A8D973;
    const int FREEZE_TIME_KEY = 0x39E2576D;
    const int CHARGED_FAN_KEY = 0x7043C81B;
    const int EXTRA_TIME_KEY = 0x0F9D64E1;
    const int SUPER_LIGHTNING_KEY = 0x48B61D3A;

    MaskedCount m_coins = new(COINS_KEY);
    MaskedCount m_magnets = new(MAGNETS_KEY);
    MaskedCount m_hints = new(HINTS_KEY);
    MaskedCount m_superHints = new(SUPER_HINTS_KEY);
    MaskedCount m_freezeTime = new(FREEZE_TIME_KEY);

    /// <summary>Coins before and after; also raised when they are the same.</summary>
    public static event Action<int, int>? OnCoinCountChanged;

    [Saved] public int coins
    {
        get => m_coins.value;
        set
        {
            var before = m_coins.value;
            m_coins.value = value;
            Events.Raise(OnCoinCountChanged, before, m_coins.value);
        }
    }

    [Saved] public int magnets { get => m_magnets.value; set => m_magnets.value = value; }
    [Saved] public int hints { get => m_hints.value; set => m_hints.value = value; }
    [Saved] public int superHints { get => m_superHints.value; set => m_superHints.value = value; }
    [Saved] public int freezeTime { get => m_freezeTime.value; set => m_freezeTime.value = value; }

    // A reset replaces these three: ask for them anew instead of keeping them.
    [Saved] public PreGameBoost chargedFan { get; private set; } = null!;
    [Saved] public PreGameBoost extraTime { get; private set; } = null!;
    [Saved] public PreGameBoost superLightning { get; private set; } = null!;

    [Saved] public bool adsRemoved { get; set; }
    [Saved] public bool termsAccepted { get; set; }

    /// <summary>How many there are of a help for within a level.</summary>
    public int this[Boost.Type type]
    {
        get => type switch
        {
            Boost.Type.HINT => hints,
            Boost.Type.SUPER_HINT => superHints,
            Boost.Type.MAGNET => magnets,
            Boost.Type.FREEZE_TIME => freezeTime,
        };
        set => _ = type switch
        {
            Boost.Type.HINT => hints = value,
            Boost.Type.SUPER_HINT => superHints = value,
            Boost.Type.MAGNET => magnets = value,
            Boost.Type.FREEZE_TIME => freezeTime = value,
        };
    }

    public PreGameBoost this[Tumblebox.PreGameBoost.Type type] => type switch
    {
        Tumblebox.PreGameBoost.Type.CHARGED_FAN => chargedFan,
        Tumblebox.PreGameBoost.Type.EXTRA_TIME => extraTime,
        Tumblebox.PreGameBoost.Type.SUPER_LIGHTNING => superLightning,
    };

    public override void Reset()
    {
        coins = Config.GetValue("profile.initialCoins", 0);
        magnets = Config.GetValue("profile.initialMagnets", 0);
        hints = Config.GetValue("profile.initialHints", 0);
        superHints = Config.GetValue("profile.initialSuperHints", 0);
        freezeTime = Config.GetValue("profile.initialFreezeTime", 0);
        chargedFan = new("chargedFan", CHARGED_FAN_KEY, Config.GetValue("profile.initialChargedFan", 0));
        extraTime = new("extraTime", EXTRA_TIME_KEY, Config.GetValue("profile.initialExtraTime", 0));
        superLightning = new("superLightning", SUPER_LIGHTNING_KEY, Config.GetValue("profile.initialSuperLightning", 0));
        adsRemoved = termsAccepted = false;
    }
}

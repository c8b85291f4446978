using System.Text.Json;

namespace Tumblebox;

/// <summary>Gifts that come with a message from outside. They wait for the home screen, as long as the game runs.</summary>
public sealed class PushNotifications : Component
{
    static Reward[]? m_rewards;
    static bool m_popupShown;

    public static PushNotifications? instance { get; private set; }

    /// <summary>By which the service knows the device.</summary>
    public static string registerationId { get => field ?? ""; private set; }

    /// <summary>What is said when the gift is opened.</summary>
    public static string titleText { get => field ?? ""; private set; }

    /// <summary>Of the last message.</summary>
    public static string promoId { get => field ?? ""; private set; }

    /// <summary>The cloud is there: the service tells the device's address when somebody asks for it.</summary>
    public static void Init() => PushMessages.OnTokenReceived += OnRegistrationSuccess;

    public static void OnRegistrationSuccess(string id) => registerationId = id;

    /// <param name="parameters">"pushPromoType" is "PRIZES" for those with gifts, which "pushPrizes" lists.</param>
    public static void processAction(string promoID, IReadOnlyDictionary<string, string> parameters)
    {
        promoId = promoID;
        if (parameters.GetValueOrDefault("pushPromoType") != "PRIZES")
            return;
        if (parameters.TryGetValue("pushPrizes", out var prizes) && Read(prizes) is { } rewards)
            m_rewards = rewards;
        if (parameters.TryGetValue("pushPrizesText", out var text))
            titleText = text;
    }

    public static Reward[] GetRewards() => m_rewards ?? [];

    public static bool IsGoingToShowPopup() => GetRewards().Length > 0 && !m_popupShown;

    public static bool HandlePopup()
    {
        if (!IsGoingToShowPopup())
            return false;
        m_popupShown = true;
        return true;
    }

    public static void clearRewards() => m_rewards = null;

    /// <summary>For testers.</summary>
    public static void GiveRewards() => (m_rewards, m_popupShown) = ([new(Reward.Type.COIN, 10)], false);

    protected override void Wake()
    {
        sceneObject.survivesScenes = true;
        instance = this;
    }

    /// <summary>Null for what can't be read: what was there before stays.</summary>
    static Reward[]? Read(string prizes)
    {
        try
        {
            var json = JsonNode.Parse(prizes)["prizes"];
            return json.isAbsent ? null : [.. json.Select(static prize => new Reward(prize))];
        }
        catch (Exception error) when (error is JsonException or FormatException or ArgumentException)
        {
            return null;
        }
    }
}

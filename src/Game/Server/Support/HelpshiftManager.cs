using System.Collections;
using System.Security.Cryptography;
using System.Text;

namespace Tumblebox;

/// <summary>The way to the people who help players. They are told who asks, and the player hears when they have answered.</summary>
public sealed class HelpshiftManager : ManagerBase
{
    /// <summary>Kinds of the fields that say who asks.</summary>
    public enum CifDataType { singleline, multiline, number, checkbox, dropdown, date }

    public enum CifFields
    {
        game_name, vip, team_leader, team_number, lifetime_value, valued_player, customer_id, current_level, level_attempts, level_index, coin_balance, nickname,
        last_purchase, last_purchase_date, user_segment, cloud_save,
    }

    const string GAME = "Tumblebox";
    const string GAME_NUMBER = "1604";
    const string UNKNOWN = "Unknown";
    const float UNREAD_MESSAGES_CHECK_INTERVAL = 10;

    static bool m_isLoggedIn;

    static bool isPrivate => AdvertisingManager.consent == AdvertisingManager.Consent.DENIED;

    public override void Init()
    {
        if (m_initialized)
            return;
        SupportDesk.Install(ServiceSettings.supportPlatform, ServiceSettings.supportDomain, GetInstallConfig());
        SupportDesk.SetListener(new HSEventsListener());
        SupportDesk.SetConfigurationCollector(GetPrivacy);
        FirebaseIntegration.InitFirebaseMessaging(null);
        Login();
        StartRoutine(CheckUnreadMessages());
        m_initialized = true;
    }

    public static void ShowConversation()
    {
        AdvertisingManager.HideBanner();
        Profile.support.lastSupportUIDate = Clock.now;
        Profile.Save();
        HSEventsListener.RaiseUnreadSupportRequestUpdated(0);
        SupportDesk.ShowConversation(GetUserConfig());
    }

    public static void ShowFAQ()
    {
        AdvertisingManager.HideBanner();
        SupportDesk.ShowQuestions(GetUserConfig());
    }

    /// <summary>Proves who is playing, so that nobody reads what somebody else has written.</summary>
    public static string GenerateUserAuthToken(string userId, string secretKey) =>
        Convert.ToBase64String(HMACSHA256.HashData(Encoding.UTF8.GetBytes(secretKey), Encoding.UTF8.GetBytes(userId)));

    static void Login() => m_isLoggedIn = m_isLoggedIn || SupportDesk.Login(GetLoginDetails());

    static JsonNode GetLoginDetails()
    {
        var id = AnalyticsManager.userID.ToUpperInvariant();
        var details = JsonNode.NewObject();
        details["userId"] = id.Length > 0 ? id : UNKNOWN;
        details["userName"] = Profile.server.nickname;
        if (id.Length > 0)
            details["userAuthToken"] = GenerateUserAuthToken(id, ServiceSettings.supportKey);
        return details;
    }

    static JsonNode GetInstallConfig()
    {
        var config = JsonNode.NewObject();
        config["notificationSoundId"] = "ChainSaleKeyIn";
        config["notificationIcon"] = "ic_launcher";
        config["notificationLargeIcon"] = "ic_launcher_round";
        if (isPrivate)
            config["enableFullPrivacy"] = "yes";
        return config;
    }

    static JsonNode GetPrivacy()
    {
        var config = JsonNode.NewObject();
        config["fullPrivacy"] = isPrivate;
        return config;
    }

    static JsonNode GetUserConfig()
    {
        var config = GetPrivacy();
        config["customMetadata"] = JsonNode.NewObject();
        config["customMetadata"]["Game Number"] = GAME_NUMBER;
        config["cifs"] = GetCIFs();
        return config;
    }

    internal static JsonNode GetCIFs()
    {
        var (fields, purchases) = (JsonNode.NewObject(), Profile.previousPurchases);
        Add(CifFields.game_name, CifDataType.dropdown, GAME);
        Add(CifFields.vip, CifDataType.checkbox, VIPManager.isVIP);
        Add(CifFields.team_leader, CifDataType.checkbox, TeamsManager.IsUserTeamLeader);
        Add(CifFields.team_number, CifDataType.number, TeamsManager.teamId);
        Add(CifFields.lifetime_value, CifDataType.number, purchases.ltv);
        Add(CifFields.valued_player, CifDataType.dropdown, Config.GetValue("segmentation.playerCategory", ""));
        Add(CifFields.customer_id, CifDataType.singleline, AnalyticsManager.userID.ToUpperInvariant());
        Add(CifFields.current_level, CifDataType.number, Profile.progress.level);
        Add(CifFields.level_attempts, CifDataType.number, Profile.progress.attempts);
        Add(CifFields.level_index, CifDataType.number, LevelManager.NormalizeLevelIndex(Profile.progress.level) + 1);
        Add(CifFields.coin_balance, CifDataType.number, Profile.player.coins);
        Add(CifFields.nickname, CifDataType.singleline, Profile.server.nickname);
        Add(CifFields.last_purchase, CifDataType.singleline, purchases.purchases is [.., var last] ? last.product : "");
        Add(CifFields.user_segment, CifDataType.dropdown, Profile.segmentation.sourceSegment);
        Add(CifFields.cloud_save, CifDataType.checkbox, CloudSaveManager.connectedSuccessfully);
        if (Profile.segmentation.lastPurchaseDate is var date && date != default)
            fields[$"{CifFields.last_purchase_date}"] = CreateCIF(CifDataType.date, (long)(date - DateTime.UnixEpoch).TotalMilliseconds);
        return fields;

        void Add(CifFields field, CifDataType type, object value) =>
            fields[$"{field}"] = CreateCIF(type, value is bool isTrue ? isTrue ? "true" : "false" : $"{value}");
    }

    static JsonNode CreateCIF(CifDataType type, JsonNode value)
    {
        var field = JsonNode.NewObject();
        field["type"] = $"{type}";
        field["value"] = value;
        return field;
    }

    static IEnumerator CheckUnreadMessages()
    {
        while (true)
        {
            SupportDesk.RequestUnreadMessageCount();
            yield return Wait.RealSeconds(UNREAD_MESSAGES_CHECK_INTERVAL);
        }
    }
}

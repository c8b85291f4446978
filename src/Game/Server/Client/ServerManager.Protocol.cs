namespace Tumblebox;

public sealed partial class ServerManager
{
    // What the server answers with, beside the usual codes of its kind.
    public const int ERROR_RESPONSE_CLIENT = -1;
    public const int SUCCESS_RESPONSE_CLIENT = 200;
    public const int ACCEPTED_RESPONSE_CLIENT = 202;
    public const int TEXT_INAPPROPRIATE_TXT = 230;
    public const int NICKNAME_INAPPROPRIATE_TXT = 231;
    public const int NO_BATTLE = 232;
    public const int NO_TEAMS_IN_BATTLE = 233;
    public const int UNAUTHORIZED_TOKEN_RESPONSE = 401;
    public const int INVALID_TOKEN_RESPONSE = 420;
    public const int TOKEN_NEEDS_REFRESH_RESPONSE = 424;
    public const int NOT_IN_TEAM_ERROR_CODE = 466;
    public const int NO_AVAILABLE_CHEST = 469;

    public const int TEAM_CHEST_GAME_MODE = 900;
    public const int COMMUNITY_COLLECTION_GAME_MODE = 901;

    /// <summary>The goal of a team's chest in the days in which teams fight for swords.</summary>
    public const long TEAM_BATTLE_INDICATOR = 99999999999999;

    public const string GET_TOKEN = "user/gettoken";
    public const string APP_OPEN = "user/appopen_pass";
    public const string SEND_DATA = "user/senddata_v2";
    public const string INIT_TEAM = "user/init_team";
    public const string UPDATE_LIGHT_USER = "update/light_user";
    public const string DELETE_ACCOUNT = "account/delete_account_zarvo";
    public const string CREATE_TEAM = "team/create_team";
    public const string JOIN_TEAM = "team/join_team";
    public const string UPDATE_TEAM = "team/update_team";
    public const string TEAM_KICK = "team/kick";
    public const string LEAVE_TEAM = "team/leave_team";
    public const string TEAM_SEARCH = "team/search";
    public const string TEAM_LIST = "team/list";
    public const string READ_TEAM = "team/read_team_pass";
    public const string TEAM_CHAT_POST = "team/chat/post_text";
    public const string TEAM_CHAT_ADMIN_POST = "team/chat/admin_post";
    public const string TEAM_CHAT_READ = "team/chat/read_pass";
    public const string TEAM_CHAT_ASK_FOR = "team/chat/askfor";
    public const string TEAM_CHAT_GIVE = "team/chat/give";
    public const string TEAM_CHAT_REPORT_ABUSE = "team/chat/report_abuse";
    public const string STORAGE_READ = "user/storage_read_only_vorp";
    public const string STORAGE_ACCEPT = "user/storage_accept";
    public const string TEAM_CHEST_STATUS = "team/chest/status_pass";
    public const string TEAM_CHEST_HISTORY = "team/chest/history_v2";
    public const string TEAM_BATTLE_STATUS = "battle/status";
    public const string TEAM_BATTLE_HISTORY = "battle/history";
    public const string UPDATE_TROPHY = "update/trophy";
    public const string GAME_LEADERBOARDS = "game/leaderboards_pass";
    public const string GAME_LEADERBOARDS_TEAMS = "game/leaderboard_teams";
    public const string GAME_HALL_OF_FAME = "game/hall_of_fame";
    public const string AFFILIATE_REFERRAL_REPORT = "affiliate/referral_report";
    public const string AFFILIATE_ME = "affiliate/me";
    public const string GAME_LEADERBOARDS_PLAYERS_COMMUNITY = "game/leaderboards_holiday";
    public const string GAME_LEADERBOARDS_TEAMS_COMMUNITY = "game/leaderboards_holiday_teams";
    public const string GAME_LEADERBOARDS_SUM_COMMUNITY = "game/leaderboards_holiday_sum";
}

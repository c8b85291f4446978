namespace Tumblebox;

public sealed class GetTokenRequest
{
    public string? advertisement_id;
    public string? appsflyer_id;
    public string? bigquery_id;
    public string? ios_cloud_id;
    public string? os_type;
    public string? os_version;
    public string? cocos_engine;
    public string? game_build;
    public string? user_locale;
    public string? git_specifier;
    public string? stratup;
    public string? secret;
}

public sealed class GetTokenResponse
{
    public string? token;
    public string? friendlyid;
    public int group_id;
    public string? ts;
    public string? expires;
    public object? settings;
    public string? country_code;
    public bool obsolete_version;
}

public sealed class AppOpenRequest
{
    public string? token;
    public string? os_type;
    public string? os_version;
    public string? cocos_engine;
    public string? game_build;
    public string? git_specifier;
    public string? stratup;
    public string? ios_cloud_id;
    public string? user_locale;
    public int affiliate;
    public int holiday_event;
}

public sealed class UpdateNickNameRequest
{
    public string? token;
    public string? nick;
    public int skip;
}

using System.Text.Json;

namespace Tumblebox;

/// <summary>Tells players when their game is too old. It asks once a day.</summary>
public sealed class VersionUpdateManager : ManagerBase
{
    public enum State { INITIAL, RETRIEVING, DONE, ERROR }

    public enum Action { NONE, SUGGESTED_UPDATE, MANDATORY_UPDATE }

    const float RETRY_INTERVAL = 300;
    const string PLATFORM = "android";

    static readonly TimeSpan VERSION_CHECK_INTERVAL = TimeSpan.FromHours(24);

    State m_state;
    float m_timer;
    HttpRequest? m_request;

    public static VersionUpdateManager instance => Current<VersionUpdateManager>();

    public bool ready => m_state == State.DONE;

    static ProfileVersionUpdate profile => Profile.versionUpdate;

    public override void Init()
    {
        if (profile.version != App.version)
            profile.Reset();
        SessionManager.OnBegun += Check;
        Check();
        m_initialized = true;
    }

    /// <summary>Comes back at every question until the player has the new version.</summary>
    public static bool HandleMandatoryUpdate() => profile.result == Action.MANDATORY_UPDATE && profile.version == App.version;

    /// <summary>Whether to ask now. Then it is noted down as asked.</summary>
    public static bool HandleSuggestedUpdate()
    {
        var interval = Config.GetValue("versionUpdate.suggestedRequestInterval", 0);
        if (instance == null || !instance.ready || profile.result != Action.SUGGESTED_UPDATE || profile.version != App.version
            || (Clock.now - profile.messageShownTime).TotalHours < interval)
        {
            return false;
        }
        profile.messageShownTime = Clock.now;
        Profile.Save();
        return true;
    }

    public static Action ParseAction(string? s) => Utils.NormalizedString(s ?? "") switch
    {
        "suggested" or "suggestedupdate" => Action.SUGGESTED_UPDATE,
        "mandatory" or "mandatoryupdate" or "required" => Action.MANDATORY_UPDATE,
        _ => Action.NONE,
    };

    public static void SimulateSuggested()
    {
        profile.messageShownTime = default;
        Simulate(Action.SUGGESTED_UPDATE);
    }

    public static void SimulateMandatory() => Simulate(Action.MANDATORY_UPDATE);

    protected override void Update()
    {
        m_timer += Time.unscaledDelta;
        if (m_state == State.ERROR && m_timer >= RETRY_INTERVAL)
            SetState(State.RETRIEVING);
        else if (m_state == State.RETRIEVING && m_request!.isDone)
            SetState(m_request.result == HttpRequest.Result.DONE && ParseResponse(m_request.text) ? State.DONE : State.ERROR);
    }

    void Check() => SetState(Clock.now - profile.checkTime >= VERSION_CHECK_INTERVAL ? State.RETRIEVING : State.DONE);

    /// <summary>The next start asks for the truth: nothing leads around the window, not even to the testers' menu.</summary>
    static void Simulate(Action result)
    {
        (profile.result, profile.version, profile.checkTime) = (result, App.version, default);
        Profile.Save();
        if (instance != null)
            instance.SetState(State.DONE);
    }

    void SetState(State state)
    {
        (m_state, m_timer) = (state, 0);
        m_request?.Dispose();
        m_request = null;
        if (state != State.RETRIEVING)
            return;
        m_request = HttpRequest.Get(VersionService.URL);
        m_request.Send();
    }

    static bool ParseResponse(string text)
    {
        if (text.Length == 0)
            return false;
        try
        {
            var rule = JsonNode.Parse(text)["versions"].members.FirstOrDefault(static rule => CheckMatch(rule.Key)).Value;
            profile.result = ParseAction(rule?[PLATFORM].asString);
        }
        catch (JsonException)
        {
            return false;
        }
        (profile.checkTime, profile.version) = (Clock.now, App.version);
        Profile.Save();
        return true;
    }

    static bool CheckMatch(string rule)
    {
        ReadOnlySpan<string> operators = ["<=", "<", ">=", ">", "="];
        foreach (var sign in operators)
        {
            if (!rule.StartsWith(sign, StringComparison.Ordinal))
                continue;
            if (!Version.TryParse(App.version, out var running) || !Version.TryParse(rule[sign.Length..].Trim(), out var other))
                return false;
            var order = running.CompareTo(other);
            return sign switch
            {
                "<=" => order <= 0,
                "<" => order < 0,
                ">=" => order >= 0,
                ">" => order > 0,
                _ => order == 0,
            };
        }
        return rule == App.version;
    }
}

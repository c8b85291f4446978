namespace Tumblebox;

/// <summary>Finds out in which country the player is, once for each device.</summary>
public sealed class UserCountryFinder : Component
{
    public enum State { INITIAL, DELAY, RETRIEVING, DONE }

    const string PLAYER_PREFS_KEY = "UserCountry";
    const int REQUEST_TIMEOUT = 4;

    State m_state;
    HttpRequest? m_request;
    Action<string>? m_callback;

    /// <summary>Without an answer, the country that the device is set to will do.</summary>
    public bool useDeviceLocaleWhenOffline { get; set; }

    /// <summary>Calls back once, in a later frame, with an empty text when nobody knows. False while it is busy with another question.</summary>
    public bool GetCountry(Action<string>? callback)
    {
        if (callback == null || m_state == State.RETRIEVING)
            return false;
        m_callback = callback;
        SetState(State.DELAY);
        return true;
    }

    public void SetState(State state)
    {
        m_state = state;
        if (state != State.RETRIEVING)
            return;
        m_request = HttpRequest.Get(CountryService.URL);
        m_request.SetHeader(CountryService.TOKEN_HEADER, ServiceSettings.countryToken);
        m_request.timeout = REQUEST_TIMEOUT;
        m_request.Send();
    }

    /// <summary>The country that the device is set to, in upper case; empty when it has none.</summary>
    public static string GetLocaleCountry() => Device.country;

    public static void ResetCountry()
    {
        Preferences.Delete(PLAYER_PREFS_KEY);
        Preferences.Save();
        Log.Info("Removed cached user country");
    }

    protected override void Update()
    {
        if (m_state == State.DELAY)
        {
            var known = Preferences.GetString(PLAYER_PREFS_KEY);
            if (known.Length > 0)
                Finish(known);
            else
                SetState(State.RETRIEVING);
        }
        else if (m_state == State.RETRIEVING && m_request!.isDone)
        {
            var hasAnswer = m_request.result == HttpRequest.Result.DONE;
            // Another finder may have had more luck meanwhile.
            var country = hasAnswer ? m_request.text : Preferences.GetString(PLAYER_PREFS_KEY);
            m_request.Dispose();
            m_request = null;
            if (country.Length == 0 && useDeviceLocaleWhenOffline)
                country = GetLocaleCountry();
            if (hasAnswer || useDeviceLocaleWhenOffline)
            {
                Preferences.Set(PLAYER_PREFS_KEY, country);
                Preferences.Save();
            }
            Finish(country);
        }
    }

    void Finish(string country)
    {
        SetState(State.DONE);
        m_callback!(country);
    }
}

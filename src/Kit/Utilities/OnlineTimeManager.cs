using System.Globalization;
using System.IO.Compression;
using System.Text.Json;

namespace Tumblebox;

/// <summary>
/// A clock that the player can't set. Until the time service has answered, and whenever it can't be reached, the device's
/// own clock stands in and <see cref="ready"/> is false.
/// </summary>
public sealed class OnlineTimeManager : ManagerBase
{
    public enum State { INITIAL, GETTING_ONLINE_TIME, ONLINE, ERROR }

    const float RETRY_INTERVAL = 10;
    const int MOST_BYTES = 4096;
    const string TIME_FORMAT = "yyyy-MM-dd HH:mm:ss.ffffff";

    static State m_state;
    static float m_timer;
    static HttpRequest? m_request;
    static byte[]? m_buffer;
    static DateTime m_serverTime;
    static double m_syncTimeSinceStartup;

    public static event Action? OnSynchronized;
    public static event Action? OnSynchronizationFailed;

    /// <summary>A tester has gone to another time.</summary>
    public static event Action? OnTravelled;

    public static OnlineTimeManager instance => Current<OnlineTimeManager>();

    public static bool ready => m_state == State.ONLINE;

    /// <summary>Not <see cref="ready"/>, but the answer is on its way: so it is whenever the player comes back.</summary>
    public static bool isAsking => m_state == State.GETTING_ONLINE_TIME;

    /// <summary>
    /// As far as anybody knows: while the clock is asked again, what was so before still counts. For pages and offers that would come and go otherwise;
    /// what begins or ends for good waits until it is <see cref="ready"/>.
    /// </summary>
    public static bool isReachable { get; private set; }

    /// <summary>Testers travel in time with it, and take the game's server along.</summary>
    public static TimeSpan offset
    {
        get => GameServer.offset;
        set
        {
            GameServer.offset = value;
            Events.Raise(OnTravelled);
        }
    }

    public static DateTime utcNow => (ready ? m_serverTime.AddSeconds(Time.sinceStart - m_syncTimeSinceStartup) : Clock.utcNow) + offset;

    /// <summary>The same in the device's time zone.</summary>
    public static DateTime now => ready ? DateTime.SpecifyKind(TimeZoneInfo.ConvertTimeFromUtc(utcNow, Clock.zone), DateTimeKind.Local) : Clock.now + offset;

    public static DateTime DeviceToServer(DateTime t) => ready ? t + (utcNow - Clock.utcNow) : t;
    public static DateTime ServerToDevice(DateTime t) => ready ? t - (utcNow - Clock.utcNow) : t;

    /// <summary>Asks again, unless an answer is on its way.</summary>
    public static void Retry()
    {
        if (m_state != State.GETTING_ONLINE_TIME)
            SetState(State.GETTING_ONLINE_TIME);
    }

    public override void Init() => SetState(State.GETTING_ONLINE_TIME);

    protected override void Update()
    {
        m_timer += Time.unscaledDelta;
        if (m_state == State.ERROR && m_timer >= RETRY_INTERVAL)
            SetState(State.GETTING_ONLINE_TIME);
        else if (m_state == State.GETTING_ONLINE_TIME && m_request!.isDone)
            SetState(m_request.result == HttpRequest.Result.DONE && Parse(m_request.text) ? State.ONLINE : State.ERROR);
    }

    // The device may have slept, or been taken to another day.
    protected override void Paused(bool isPaused)
    {
        if (!isPaused)
            SetState(State.GETTING_ONLINE_TIME);
    }

    protected override void Focused(bool hasFocus)
    {
        if (hasFocus && !Device.isOnline)
            SetState(State.GETTING_ONLINE_TIME);
    }

    static void SetState(State state)
    {
        m_state = state;
        m_timer = 0;
        m_request?.Dispose();
        m_request = null;
        switch (state)
        {
            case State.GETTING_ONLINE_TIME:
                m_request = HttpRequest.Get(TimeService.URL);
                m_request.Send();
                break;
            case State.ONLINE:
                isReachable = true;
                Events.Raise(OnSynchronized);
                break;
            case State.ERROR:
                isReachable = false;
                Events.Raise(OnSynchronizationFailed);
                break;
        }
    }

    /// <summary>The answer is Base64 of gzip of JSON.</summary>
    static bool Parse(string text)
    {
        try
        {
            m_buffer ??= new byte[MOST_BYTES];
            using var packed = new GZipStream(new MemoryStream(Convert.FromBase64String(text)), CompressionMode.Decompress);
            var length = packed.ReadAtLeast(m_buffer, MOST_BYTES, throwOnEndOfStream: false);
            var time = JsonNode.Parse(m_buffer.AsSpan(0, length))["data"]["servertime"].asString;
            m_serverTime = DateTime.ParseExact(time, TIME_FORMAT, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal);
            m_syncTimeSinceStartup = Time.sinceStart;
            return true;
        }
        catch (Exception error) when (error is FormatException or InvalidDataException or JsonException)
        {
            return false;
        }
    }
}

using System.Buffers.Binary;
using System.IO.Compression;
using System.Text;
using System.Text.Json;

namespace Tumblebox;

/// <summary>
/// Talks to the game's server. What is asked goes out at once, side by side and only once; each answer comes back in a later frame, with the
/// server's code and its text unpacked.
/// </summary>
public sealed partial class ServerManager : ManagerBase
{
    public enum State { INITIAL, ONLINE, OFFLINE }

    const string PROTOCOL_VERSION = "1.0.0";
    const int TIMEOUT = 4;

    /// <summary>No answer is longer, however much it would swell to.</summary>
    const int MOST_BYTES = 1 << 20;

    /// <summary>Seconds until a server that hasn't answered is greeted again.</summary>
    const float GREETING_INTERVAL = 30;

    static byte[]? m_buffer;

    static AsyncWebRequestManager? m_requestsManager;
    static float m_greetingTimer;

    /// <summary>The server has heard in this session that the player is here.</summary>
    static bool m_isGreeted;

    public static ServerManager instance => Current<ServerManager>();

    /// <summary>Whether the address is that of a server for trying things out.</summary>
    public static bool isStaging => ServiceSettings.serverHost.Contains("staging", StringComparison.OrdinalIgnoreCase);

    /// <summary>By which the server tells its games apart.</summary>
    public string gameId { get; set; } = "";

    /// <summary>What every path is added to.</summary>
    public static string FULL_URL { get => field ?? ""; private set; }

    public static State state { get; private set; }

    public override void Init()
    {
        FULL_URL = $"https://{ServiceSettings.serverHost}/{PROTOCOL_VERSION}/{gameId}/";
        m_requestsManager = sceneObject.Add<AsyncWebRequestManager>();
        OnlineTimeManager.OnSynchronized += () =>
        {
            state = State.ONLINE;
            // The network is back: the first level counts for the player's team, too.
            if (m_greetingTimer > TIMEOUT)
                m_greetingTimer = GREETING_INTERVAL;
        };
        OnlineTimeManager.OnSynchronizationFailed += () => state = State.OFFLINE;
        // A server on this machine has no other way to know.
        GameServer.findHoliday = static () => (CommunityCollectionManager.startTime, CommunityCollectionManager.endTime);
        m_initialized = true;
        SessionManager.OnBegun += LogIn;
        CloudSaveManager.OnDataRestored += LogIn;
        LogIn();
    }

    /// <summary>Whoever starts without a network would have no name and no team until the next start.</summary>
    protected override void Follow()
    {
        m_greetingTimer += Time.unscaledDelta;
        if (!m_isGreeted && m_greetingTimer >= GREETING_INTERVAL && OnlineTimeManager.ready)
            LogIn();
        FollowResults();
    }

    /// <param name="postfixUrl">One of this class's paths.</param>
    /// <param name="timeout">Whole seconds.</param>
    public static void AddRequest(string postfixUrl, string bodyString, AsyncWebRequest.Callback? callback, int timeout)
    {
        var request = HttpRequest.Post(FULL_URL + postfixUrl, bodyString);
        request.timeout = timeout;
        var player = (Profile.server.token, Profile.isLent);
        m_requestsManager!.Add(request, callback == null ? null : (code, text, userData) =>
        {
            // The cloud's copy may have come first, or a maker tries out a level by now: then this is for somebody whom the player isn't any more.
            if ((Profile.server.token, Profile.isLent) == player)
                callback(code, DecompressString(text), userData);
            else
                callback(0, null, userData);
        }, null);
    }

    /// <param name="body">See <see cref="ServerRecord"/>.</param>
    public static void AddRequest(string postfixUrl, object body, AsyncWebRequest.Callback? callback, int timeout) =>
        AddRequest(postfixUrl, ServerRecord.Write(body).ToString(), callback, timeout);

    public static bool IsSuccess(int code) => (code | 2) == ACCEPTED_RESPONSE_CLIENT;

    /// <summary>What an answer is about; absent when it makes no sense.</summary>
    public static JsonNode ReadData(string? text)
    {
        try
        {
            return text == null ? JsonNode.absent : JsonNode.Parse(text)["data"];
        }
        catch (JsonException)
        {
            return JsonNode.absent;
        }
    }

    /// <summary>Whether a player has no name yet. Some were stored as the word "null".</summary>
    public static bool IsNullEmptyOrNullText(string? text) => string.IsNullOrEmpty(text) || text == "null";

    /// <summary>Base64 of gzip of a text; null for anything else.</summary>
    public static string? DecompressString(string? compressedText)
    {
        if (string.IsNullOrEmpty(compressedText))
            return null;
        try
        {
            m_buffer ??= new byte[4096];
            var packed = Convert.FromBase64String(compressedText);
            using var unpacked = new MemoryStream();
            using var gzip = new GZipStream(new MemoryStream(packed), CompressionMode.Decompress);
            for (var count = gzip.Read(m_buffer); count > 0 && unpacked.Length < MOST_BYTES; count = gzip.Read(m_buffer))
                unpacked.Write(m_buffer, 0, count);
            // It ends with the length of what is in it. Nothing else tells that a part is missing.
            var isWhole = packed.Length >= sizeof(int) && BinaryPrimitives.ReadInt32LittleEndian(packed.AsSpan()[^sizeof(int)..]) == unpacked.Length;
            return isWhole ? Encoding.UTF8.GetString(unpacked.GetBuffer(), 0, (int)unpacked.Length) : null;
        }
        catch (Exception error) when (error is FormatException or InvalidDataException)
        {
            return null;
        }
    }
}

using System.Reflection;
using System.Security.Cryptography;
using System.Text;

namespace Tumblebox;

/// <summary>
/// A code by which support gives a player up to two things: an id, two payloads and a checksum, four symbols each. The checksum is made with the
/// player's own ID, so that the code is worth nothing to anybody else.
/// </summary>
public sealed class UserSupportMessage
{
    const int USER_ID_LENGTH = 12;
    const int ID_LENGTH = 4;
    const int PAYLOAD_COUNT = 2;
    const int CHECKSUM_LENGTH = 4;
    const int ENCODED_LENGTH = ID_LENGTH + (PAYLOAD_COUNT * Payload.ENCODED_LENGTH) + CHECKSUM_LENGTH;

    /// <summary>What a player has typed. An error when it is no code for this player.</summary>
    public UserSupportMessage(string userID, string base32)
    {
        this.userID = NormalizeUser(userID);
        var code = Normalize(base32);
        if (code.Length == 0)
            throw new ArgumentException("Encoded message is empty");
        if (code.Length != ENCODED_LENGTH)
            throw new ArgumentException($"Expected encoded message string of {ENCODED_LENGTH} characters");
        if (!Base32.IsValid(code))
            throw new ArgumentException($"Encoded message is not a valid Base32 string ('{code}')");
        // People take some letters for digits. It is the same code all the same, and counts only once.
        code = string.Concat(code.Select(static c => Base32.DIGITS[Base32.ToBase10(c)]));
        id = code[..ID_LENGTH];
        for (var i = 0; i < PAYLOAD_COUNT; i++)
            payloads[i] = Payload.Decode(code.Substring(ID_LENGTH + (i * Payload.ENCODED_LENGTH), Payload.ENCODED_LENGTH));
        if (ComputeChecksum(this.userID, code) != code[^CHECKSUM_LENGTH..])
            throw new ArgumentException("Message checksum does not match");
    }

    /// <summary>A new code for a player.</summary>
    public UserSupportMessage(string userID, Payload.Type payloadType0, int payloadValue0, Payload.Type payloadType1 = Payload.Type.NONE, int payloadValue1 = 0)
    {
        this.userID = NormalizeUser(userID);
        id = Base32.Random(ID_LENGTH, false);
        payloads = [new(payloadType0, payloadValue0), new(payloadType1, payloadValue1)];
    }

    /// <summary>By which the game remembers that it was redeemed.</summary>
    public string id { get; }
    public Payload[] payloads { get; } = new Payload[PAYLOAD_COUNT];
    public string userID { get; }

    /// <summary>A setting of the build, so that no code can be made from the sources.</summary>
    static string HASH_SALT => typeof(UserSupportMessage).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().First(static a => a.Key == "SupportSalt").Value!;

    public string Encode()
    {
        var code = id + string.Concat(payloads.Select(static payload => payload.Encode()));
        return code + ComputeChecksum(userID, code);
    }

    public JsonNode ToJSON()
    {
        var json = JsonNode.NewObject();
        json["id"] = id;
        json["payloads"] = JsonNode.NewArray(payloads.Where(static payload => payload.type != Payload.Type.NONE).Select(static payload => payload.ToJSON()));
        return json;
    }

    static string ComputeChecksum(string userID, string base32) =>
        Base32.FromBytes(MD5.HashData(Encoding.UTF8.GetBytes(HASH_SALT + userID + base32[..(ENCODED_LENGTH - CHECKSUM_LENGTH)])))[..CHECKSUM_LENGTH];

    static string Normalize(string text) => text.Trim().Replace("-", "").Replace(" ", "").ToLowerInvariant();

    static string NormalizeUser(string userID) =>
        Normalize(userID) is { Length: USER_ID_LENGTH } user && Base32.IsValid(user) ? user : throw new ArgumentException("Invalid user ID");

    /// <summary>What is given, and how much of it.</summary>
    public sealed class Payload
    {
        public enum Type
        {
            NONE,
            COINS,

            /// <summary>The player goes on at this level.</summary>
            LEVEL,
            REMOVE_ADS,

            /// <summary>One entry of the lives bank, with so many lives.</summary>
            LIVES_VOUCHER,
            HINTS,
            SUPER_HINTS,
            MAGNETS,
            FREEZE_TIME,
            CHARGED_FAN,
            EXTRA_TIME,
            SUPER_LIGHTNING,

            /// <summary>So many of each of the seven before it.</summary>
            ALL_BOOSTS,
            SKILL_SEGMENT,
            SOURCE_SEGMENT,
            WEEKLY_PASS,

            /// <summary>Minutes.</summary>
            UNLIMITED_LIVES,

            /// <summary>One of the store's products, by its place in the list.</summary>
            PRODUCT,
        }

        public const int ENCODED_LENGTH = 4;
        const int MAX_VALUE = 32767;

        /// <summary>Which symbol stands for each type, in their order.</summary>
        const string SYMBOLS = "01234567b89afghjkm";

        public Payload(Type type, int value)
        {
            if (value < 0)
                throw new ArgumentException("Payload's value must be positive");
            if (value > MAX_VALUE)
                throw new ArgumentException($"Payload's maximum value is {MAX_VALUE}");
            (this.type, this.value) = (type, value);
        }

        public Type type { get; }
        public int value { get; }

        public static Payload Decode(string base32)
        {
            if (base32.Length != ENCODED_LENGTH)
                throw new ArgumentException($"Expected payload encoded string of {ENCODED_LENGTH} characters");
            if (!Base32.IsValid(base32))
                throw new ArgumentException($"Encoded payload is not a valid Base32 string ('{base32}')");
            var type = SYMBOLS.IndexOf(Base32.DIGITS[Base32.ToBase10(base32[0])]);
            return type < 0 ? throw new ArgumentException("Unknown payload type") : new((Type)type, (int)Base32.ToBase10(base32[1..]));
        }

        public string Encode() => SYMBOLS[(int)type] + Base32.FromBase10((ulong)value).PadLeft(ENCODED_LENGTH - 1, '0');

        public JsonNode ToJSON()
        {
            var json = JsonNode.NewObject();
            json["type"] = NameOf(type);
            json["value"] = value;
            return json;
        }

        /// <summary>As reports and support's own tool call it: "lives-voucher".</summary>
        public static string NameOf(Type type) => type.ToString().ToLowerInvariant().Replace('_', '-');
    }
}

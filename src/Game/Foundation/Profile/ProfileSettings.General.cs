namespace Tumblebox;

public partial class ProfileSettings
{
    public sealed class General() : ProfileEntry("general")
    {
        /// <summary>Empty for the device's own.</summary>
        public string language { get; set; } = "";
        public bool notifications { get; set; }
        public AdvertisingManager.Consent consent { get; set; }
        public bool haptics { get; set; }

        public override void Reset()
        {
            language = "";
            notifications = haptics = true;
            consent = AdvertisingManager.Consent.UNKNOWN;
        }

        public override void Load(JsonNode data, int version)
        {
            language = data["language"].asString;
            notifications = data["notifications"].asBool;
            consent = JSONUtils.DecodeEnum(data["consent"], AdvertisingManager.Consent.UNKNOWN);
            haptics = data["haptics"].isAbsent || data["haptics"].asBool;
        }

        public override JsonNode Save(DateTime timestamp)
        {
            var json = JsonNode.NewObject();
            json["language"] = language;
            json["notifications"] = notifications;
            json["consent"] = JSONUtils.EncodeEnum(consent);
            json["haptics"] = haptics;
            return json;
        }
    }
}

namespace Tumblebox;

public partial class ProfileSettings
{
    public sealed class General() : ProfileEntry("general")
    {
        /// <summary>Empty for the device's own.</summary>
        [Saved] public string language { get; set; } = "";
        [Saved] public bool notifications { get; set; }

        /// <summary>What was said about advertisements, in the words of whoever shows them.</summary>
        [Saved("consent")] public string adConsent { get; set; } = "";
        [Saved] public bool haptics { get; set; }

        public override void Reset()
        {
            base.Reset();
            notifications = haptics = true;
            adConsent = "unknown";
        }

        public override void Load(JsonNode data, int version)
        {
            base.Load(data, version);
            // Older files don't have it.
            haptics |= data["haptics"].isAbsent;
        }
    }
}

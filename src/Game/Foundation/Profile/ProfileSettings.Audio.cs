namespace Tumblebox;

public partial class ProfileSettings
{
    public sealed class Audio() : ProfileEntry("audio")
    {
        /// <summary>0 to 1, like <see cref="effectsVolume"/>.</summary>
        public float musicVolume { get; set; }
        public float effectsVolume { get; set; }

        public override void Reset() => musicVolume = effectsVolume = 1;

        public override void Load(JsonNode data, int version)
        {
            musicVolume = data["musicVolume"].asFloat;
            effectsVolume = data["effectsVolume"].asFloat;
        }

        public override JsonNode Save(DateTime timestamp)
        {
            var json = JsonNode.NewObject();
            json["musicVolume"] = musicVolume;
            json["effectsVolume"] = effectsVolume;
            return json;
        }
    }
}

namespace Tumblebox;

public partial class ProfilePlayer
{
    /// <summary>A help that is chosen before a level begins.</summary>
    public sealed class PreGameBoost : ProfileEntry
    {
        MaskedCount m_count;

        internal PreGameBoost(string key, int mask, int count) : base(key) => m_count = new(mask) { value = count };

        public int count { get => m_count.value; set => m_count.value = value; }

        /// <summary>Chosen for the next level.</summary>
        public bool selected { get; set; }

        /// <summary>Until then it costs nothing; the minimum date without such a gift.</summary>
        public DateTime unlimitedEndTime { get; set; }

        /// <summary>Adds to what is left of it.</summary>
        public void GiveUnlimited(int minutes)
        {
            var now = OnlineTimeManager.now;
            unlimitedEndTime = (unlimitedEndTime < now ? now : unlimitedEndTime).AddMinutes(minutes);
        }

        public override void Reset()
        {
            selected = false;
            count = 0;
            unlimitedEndTime = default;
        }

        public override void Load(JsonNode data, int version)
        {
            if (data.isAbsent)
                return;
            selected = data["selected"].asBool;
            count = data["count"].asInt;
            unlimitedEndTime = JSONUtils.DecodeDate(data["unlimitedEndTime"]);
        }

        public override JsonNode Save(DateTime timestamp)
        {
            var json = JsonNode.NewObject();
            json["selected"] = selected;
            json["count"] = count;
            json["unlimitedEndTime"] = JSONUtils.EncodeDate(unlimitedEndTime);
            return json;
        }
    }
}

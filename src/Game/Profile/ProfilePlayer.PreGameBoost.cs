namespace Tumblebox;

public partial class ProfilePlayer
{
    /// <summary>A help that is chosen before a level begins.</summary>
    public sealed class PreGameBoost : ProfileEntry
    {
        MaskedCount m_count;

        internal PreGameBoost(string key, int mask, int count) : base(key) => m_count = new(mask) { value = count };

        /// <summary>Chosen for the next level.</summary>
        [Saved] public bool selected { get; set; }
        [Saved] public int count { get => m_count.value; set => m_count.value = value; }

        /// <summary>Until then, in UTC, it costs nothing; the minimum date without such a gift.</summary>
        [Saved] public DateTime unlimitedEndTime { get; set; }

        /// <summary>Adds to what is left of it.</summary>
        public void GiveUnlimited(int minutes) => unlimitedEndTime = TimeUtils.Prolong(unlimitedEndTime, minutes);
    }
}

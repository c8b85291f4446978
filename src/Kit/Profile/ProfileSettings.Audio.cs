namespace Tumblebox;

public partial class ProfileSettings
{
    public sealed class Audio() : ProfileEntry("audio")
    {
        /// <summary>0 to 1, like <see cref="effectsVolume"/>.</summary>
        [Saved] public float musicVolume { get; set; }
        [Saved] public float effectsVolume { get; set; }

        public override void Reset() => musicVolume = effectsVolume = 1;
    }
}

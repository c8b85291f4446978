namespace Tumblebox;

/// <summary>For moments in animations that are to be heard.</summary>
public sealed class AnimatorSoundPlayer : Component
{
    public void PlaySound(string id) => SoundEffectManager.Play(id);
}

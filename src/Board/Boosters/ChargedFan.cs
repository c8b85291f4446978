using System.Collections;

namespace Tumblebox;

/// <summary>Charges the shuffle at once.</summary>
public sealed class ChargedFan : Component, ILevelHelper
{
    Shuffle m_shuffle = null!;

    public static event Action? OnActivated;

    public void Init(Shuffle shuffle) => m_shuffle = shuffle;

    public void Reset() => StopRoutines();

    public void Activate(float delay)
    {
        m_shuffle.paused = true;
        StartRoutine(Charge(delay));
    }

    IEnumerator Charge(float delay)
    {
        yield return Wait.Seconds(delay);
        m_shuffle.ChargeImmediately();
        SoundEffectManager.Play("shuffleReady");
        Events.Raise(OnActivated);
    }
}

using System.Collections;

namespace Tumblebox;

/// <summary>Puts seconds back on the clock.</summary>
public sealed class ExtraTime : Component, ILevelHelper
{
    Level m_level = null!;

    /// <summary>With the seconds that were added.</summary>
    public static event Action<float>? OnActivated;

    public void Init(Level level) => m_level = level;

    public void Reset() => StopRoutines();

    public void Activate(float timeToAdd, float delay) => StartRoutine(Add(timeToAdd, delay));

    IEnumerator Add(float timeToAdd, float delay)
    {
        yield return Wait.Seconds(delay);
        m_level.timeRemaining += timeToAdd;
        SoundEffectManager.Play("extraTime");
        Events.Raise(OnActivated, timeToAdd);
    }
}

using System.Collections;

namespace Tumblebox;

/// <summary>Removes its object when the particles beside it are gone.</summary>
public sealed class AutoDestructParticleSystem : Component
{
    const float INTERVAL = 0.5f;

    protected override void Enable() => StartRoutine(WaitForEnd());

    IEnumerator WaitForEnd()
    {
        var particles = Get<Particles>();
        while (particles != null)
        {
            yield return Wait.Seconds(INTERVAL);
            if (particles == null || particles.IsAlive())
                continue;
            sceneObject.Destroy();
            yield break;
        }
    }
}

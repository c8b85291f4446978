using System.Collections;
using System.Collections.Immutable;

namespace Tumblebox;

/// <summary>The balloon at the end of a stage. It takes home whoever is content with the prize.</summary>
public sealed class FirstTryChallengeCheckPoint : Component
{
    /// <summary>In and around the basket.</summary>
    static readonly ImmutableArray<(int x, int y)> PLACES = [(0, -190), (-58, -176), (58, -176), (-30, -140), (30, -140), (-88, -146), (88, -146), (0, -112)];

    [Part("AnimationContainer")] Animator m_animator = null!;
    [Part] Transform m_playersContainer = null!;
    [Part] Button m_balloon = null!;

    public void AddListener(Action onTapped) => m_balloon.AddListener(onTapped);

    public FirstTryChallengePlayerCard.Place GetPlayerPlacementAtIndex(int index)
    {
        var (x, y) = PLACES[Math.Clamp(index, 0, PLACES.Length - 1)];
        return new(m_playersContainer, new(x, y));
    }

    public void Hit() => m_animator.Play("FirstTryChallengeIslandCheckpointFeedback");

    /// <summary>Up and away.</summary>
    public IEnumerator Move()
    {
        m_animator.Play("FirstTryChallengeIslandCheckpointOut");
        yield return Wait.RealSeconds(m_animator.stateLength);
        sceneObject.SetActive(false);
    }
}

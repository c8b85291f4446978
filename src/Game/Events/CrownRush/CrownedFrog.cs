namespace Tumblebox;

/// <summary>The frog on his cushion, who wears a crown for each win in a row.</summary>
public sealed class CrownedFrog : Component
{
    [Part("this")] Animator m_animator = null!;
    [Part("Crowns")] SceneObject[] m_piles = null!;

    public void Show(int crowns)
    {
        for (var i = 0; i < m_piles.Length; i++)
            m_piles[i].SetActive(i + 1 == crowns);
    }

    /// <summary>One more falls from above.</summary>
    public void Crown() => m_animator.Play("Crowned");
}

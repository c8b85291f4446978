namespace Tumblebox;

/// <summary>The player's three chests above the bar that leads to them. One at a time is theirs, and the light is on it.</summary>
public sealed class CommunityChests : Component
{
    [Part("this")] Animator m_animator = null!;
    [Part("Chest")] SceneObject[] m_chests = null!;

    /// <summary>The player is still looking at the new one.</summary>
    public bool isChanging => m_animator.time < 1;

    /// <summary>As it was before, without a key.</summary>
    /// <param name="chest">The player's; 0 for none yet.</param>
    public void Show(int chest)
    {
        foreach (var one in m_chests)
            GetKey(one).SetActive(false);
        // Each clip begins with the chest before.
        var isLast = chest == m_chests.Length;
        m_animator.speed = 0;
        m_animator.Play(GetState(isLast ? chest : chest + 1), isLast ? 1 : 0);
    }

    public void ChangeTo(int chest)
    {
        m_animator.speed = 1;
        m_animator.Play(GetState(chest));
        SoundEffectManager.Play(chest == 1 ? "communityFirstChestIn" : "communitySwitchChests");
    }

    public void Unlock(int chest)
    {
        GetKey(m_chests[chest - 1]).SetActive(true);
        SoundEffectManager.Play("communityChestKeyIn");
    }

    /// <summary>In the world.</summary>
    public Vector3 GetPlace(int chest) => m_chests[chest - 1].transform.position;

    static SceneObject GetKey(SceneObject chest) => chest.FindChild("Key")!;

    static string GetState(int chest) => $"CommunityCollectionChest{chest:D2}";
}

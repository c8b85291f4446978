namespace Tumblebox;

/// <summary>All islands at a glance: a mark each, golden as far as the player has come, and a chest where a stage ends.</summary>
public sealed class FirstTryChallengeSideBar : Component
{
    [Part("Mark")] SceneObject[] m_marks = null!;
    [Part("Chest")] RectTransform[] m_chests = null!;

    public void Show(int wins)
    {
        for (var i = 0; i < m_marks.Length; i++)
            m_marks[i].FindChild("Enabled")!.SetActive(wins >= i);
        for (var i = 0; i < m_chests.Length; i++)
            m_chests[i].anchoredPosition = ((RectTransform)m_marks[FirstTryChallengeManager.tiersTargets[i]].transform).anchoredPosition;
    }
}

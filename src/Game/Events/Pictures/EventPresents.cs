namespace Tumblebox;

/// <summary>The presents along an event's bar: each says what it holds when it is tapped, and leaves a tick when it was taken.</summary>
public sealed class EventPresents : Component
{
    [Part("Present")] Button[] m_presents = null!;
    [Part("Done")] SceneObject[] m_ticks = null!;
    RewardTooltip[] m_toasts = null!;
    Reward[][] m_rewards = null!;

    /// <param name="getRewards">Asked once for each present, the first being 1: every answer is drawn anew.</param>
    public void Init(Func<int, Reward[]?> getRewards)
    {
        m_toasts = [.. m_presents.Select(static present => present.GetInChildren<RewardTooltip>(inactive: true)!)];
        m_rewards = [.. Enumerable.Range(1, m_presents.Length).Select(number => getRewards(number) ?? [])];
    }

    /// <param name="taken">So many of them, from the first on.</param>
    public void Show(int taken)
    {
        for (var i = 0; i < m_presents.Length; i++)
        {
            m_presents[i].sceneObject.SetActive(i >= taken);
            m_ticks[i].SetActive(i < taken);
        }
    }

    /// <summary>For the screen's buttons: names that aren't those of a present only hide what was open.</summary>
    public void OnButtonClicked(string name)
    {
        for (var i = 0; i < m_presents.Length; i++)
        {
            if (m_presents[i].name == name && m_rewards[i].Length > 0)
                m_toasts[i].Show(m_rewards[i]);
            else
                m_toasts[i].Hide();
        }
    }
}

using System.Collections;

namespace Tumblebox;

/// <summary>How far the pile of crowns has grown, and what each height brings.</summary>
public class CrownRushProgressElement : Component
{
    const float ANIMATION_DURATION = 0.5f;

    [Part("Crown")] CrownRushProgressItemElement[] m_items = null!;
    [Part] Plate m_progressFill = null!;

    /// <summary>It explains, so it is always there; others make room for the tournament's.</summary>
    public bool isFromInfoPopup { get; set; }

    protected virtual bool isWanted => isFromInfoPopup || !WinStreakManager.IsWinStreakKnownAsActive();

    /// <summary>To be called by whoever shows it again: it switches itself off when there is nothing to say.</summary>
    /// <returns>Whether it is seen.</returns>
    public bool Refresh()
    {
        var isShown = CrownRushManager.isActive && isWanted;
        sceneObject.SetActive(isShown);
        if (isShown)
            RefreshMarkers();
        return isShown;
    }

    /// <summary>The pile grows to its present height.</summary>
    public void Animate(float delay) => StartRoutine(Rise(delay));

    protected override void Enable() => Refresh();

    void RefreshMarkers()
    {
        for (var i = 0; i < m_items.Length; i++)
            m_items[i].Init(CrownRushManager.prizes[i + 1]);
        Select(CrownRushManager.currentLevel);
        m_progressFill.fillAmount = CrownRushManager.currentLevel / (float)CrownRushManager.maxNumOfLevels;
    }

    void Select(int crowns)
    {
        for (var i = 0; i < m_items.Length; i++)
            m_items[i].isSelected = i + 1 == crowns;
    }

    IEnumerator Rise(float delay)
    {
        var from = (CrownRushManager.currentLevel - 1) / (float)CrownRushManager.maxNumOfLevels;
        var to = CrownRushManager.currentLevel / (float)CrownRushManager.maxNumOfLevels;
        Select(CrownRushManager.currentLevel - 1);
        m_progressFill.fillAmount = from;
        yield return Wait.RealSeconds(delay);
        for (var time = 0f; time < ANIMATION_DURATION; time += Time.unscaledDelta)
        {
            m_progressFill.fillAmount = Easing.Apply(from, to, time, ANIMATION_DURATION, Easing.Type.OUT_CUBIC);
            yield return null;
        }
        RefreshMarkers();
    }
}

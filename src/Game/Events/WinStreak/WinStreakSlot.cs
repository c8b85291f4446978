namespace Tumblebox;

/// <summary>A step of the streak: what a win brings there.</summary>
public sealed class WinStreakSlot : Component
{
    [Part] SceneObject m_slotOn = null!;
    [Part] SceneObject m_slotPassed = null!;
    [Part] SceneObject m_slotAhead = null!;
    [Part("Points")] Label[] m_points = null!;

    /// <param name="isOn">The player's next win counts so much.</param>
    public void Show(int points, bool isOn, bool isPassed)
    {
        m_slotOn.SetActive(isOn);
        m_slotPassed.SetActive(isPassed);
        m_slotAhead.SetActive(!isOn && !isPassed);
        foreach (var label in m_points)
            label.text = $"+{points}";
    }
}

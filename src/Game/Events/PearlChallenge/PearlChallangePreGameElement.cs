namespace Tumblebox;

/// <summary>Before a level: how many pearls there are, and for how long they count.</summary>
public sealed class PearlChallangePreGameElement : Component
{
    [Part] Label m_timerText = null!;
    [Part] Label m_pearlsAmountText = null!;

    /// <summary>To be called each time the popup shows.</summary>
    public void Refresh()
    {
        sceneObject.SetActive(PearlChallengeManager.IsChallengeActive());
        m_pearlsAmountText.text = Profile.pearlChallenge.pearlsCollected.ToString();
        TimeLeft.Show(m_timerText, static () => PearlChallengeManager.timeRemaining).goesAtEnd = sceneObject;
    }
}

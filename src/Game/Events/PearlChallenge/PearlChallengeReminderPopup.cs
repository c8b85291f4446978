namespace Tumblebox;

/// <summary>The event is over, but there are pearls left for something. Escape does nothing here: it would throw them away.</summary>
public sealed class PearlChallengeReminderPopup : Popup
{
    [Part] Label m_amountText = null!;

    protected override void OnShow(Dictionary<string, object?>? param) =>
        m_amountText.text = Profile.pearlChallenge.pearlsCollected.ToString();

    protected override void OnButtonClicked(string name)
    {
        if (name is "ReturnButton" or "ExitButton")
            Close(name == "ExitButton");
    }
}

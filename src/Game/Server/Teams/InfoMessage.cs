namespace Tumblebox;

/// <summary>Tells in the team's chat why something can't be done just now.</summary>
public sealed class InfoMessage : Toast
{
    public enum ETextTypes { ALREADY_HELPED, NEED_TO_WAIT, ALREADY_MAX_LIVES, ALREADY_CLAIMED_REWARD }

    [Part] Label m_alreadyHelpText = null!;
    [Part] Label m_needToWaitText = null!;
    [Part] Label m_alreadyMaxLivesText = null!;
    [Part] Label m_alreadyClaimedText = null!;

    /// <summary>The text alone: whoever chose it plays the message.</summary>
    public void ChooseText(ETextTypes type)
    {
        m_alreadyHelpText.enabled = type == ETextTypes.ALREADY_HELPED;
        m_needToWaitText.enabled = type == ETextTypes.NEED_TO_WAIT;
        m_alreadyMaxLivesText.enabled = type == ETextTypes.ALREADY_MAX_LIVES;
        m_alreadyClaimedText.enabled = type == ETextTypes.ALREADY_CLAIMED_REWARD;
    }
}

namespace Tumblebox;

/// <summary>Tells in the team's chat why something can't be done just now.</summary>
public sealed class InfoMessage : Toast
{
    public enum ETextTypes { ALREADY_HELPED, NEED_TO_WAIT, ALREADY_MAX_LIVES, ALREADY_CLAIMED_REWARD }

    static readonly string[] LABELS = ["AlreadyHelpText", "NeedToWaitText", "AlreadyMaxLivesText", "AlreadyClaimedText"];

    readonly Label[] m_labels = new Label[LABELS.Length];

    public void Init()
    {
        for (var i = 0; i < LABELS.Length; i++)
            Utils.BindComponent(ref m_labels[i], LABELS[i], transform);
    }

    /// <summary>The text alone: whoever chose it plays the message.</summary>
    public void ChooseText(ETextTypes type)
    {
        for (var i = 0; i < m_labels.Length; i++)
            m_labels[i].enabled = i == (int)type;
    }
}

namespace Tumblebox;

/// <summary>Somebody has just added to what all players collect: who, what, and how much.</summary>
public sealed class CommunityMemberTooltip : Toast
{
    [Part] Label m_communityMemberName = null!;
    [Part] Label m_amountText = null!;
    [Part] Picture m_itemIcon = null!;

    /// <param name="icon">Null leaves the last one.</param>
    public void Show(string name, int amount, Sprite? icon)
    {
        m_communityMemberName.text = name;
        m_amountText.text = $"{amount}";
        EventIcons.Show(m_itemIcon, icon);
        Play();
    }
}

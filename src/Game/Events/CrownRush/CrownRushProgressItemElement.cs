namespace Tumblebox;

/// <summary>So many crowns, and what they drop onto the board.</summary>
public sealed class CrownRushProgressItemElement : Component
{
    [Part] SceneObject m_unSelected = null!;
    [Part] SceneObject m_selected = null!;
    [Part] Label m_clockAmountText = null!;
    [Part] Label m_lightningAmountText = null!;

    /// <summary>It is what the player has.</summary>
    public bool isSelected
    {
        get => m_selected.activeSelf;
        set
        {
            m_selected.SetActive(value);
            m_unSelected.SetActive(!value);
        }
    }

    public void Init(CrownRushPrizeConfig config)
    {
        m_clockAmountText.text = $"{config.clockAmount}";
        m_lightningAmountText.text = $"{config.lightningBoltAmount}";
    }
}

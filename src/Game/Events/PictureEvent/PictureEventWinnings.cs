namespace Tumblebox;

/// <summary>What flies into home's button for the picture: it lies in the look, which each event brings along.</summary>
public sealed class PictureEventWinnings : Component
{
    [Part("Reward")] Picture[] m_rewards = null!;

    /// <param name="counts">By kind.</param>
    public void Show(int[] counts) => PictureEventItems.Show(m_rewards, counts, "+");
}

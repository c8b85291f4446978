using System.Globalization;

namespace Tumblebox;

/// <summary>How many coins were found in the running level; unseen before the first.</summary>
public sealed class CoinChallengeCounter : Component
{
    Level m_level = null!;
    [Part("Count")] Label m_text = null!;

    public void Init(Level level)
    {
        m_level = level;
        Refresh();
    }

    public void Refresh()
    {
        sceneObject.SetActive(m_level.stats.coinsCollected > 0);
        m_text.text = m_level.stats.coinsCollected.ToString(CultureInfo.InvariantCulture);
    }
}

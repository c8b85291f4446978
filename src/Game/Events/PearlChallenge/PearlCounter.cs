using System.Globalization;

namespace Tumblebox;

/// <summary>How many pearls were found in the running level; unseen before the first.</summary>
public sealed class PearlCounter : Component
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
        sceneObject.SetActive(m_level.pearlsCollected > 0);
        m_text.text = m_level.pearlsCollected.ToString(CultureInfo.InvariantCulture);
    }
}

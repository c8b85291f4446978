namespace Tumblebox;

/// <summary>How much was found for an event in the running level; unseen before the first.</summary>
public abstract class LevelCounter : Component
{
    [Part("Count")] Label m_text = null!;

    protected abstract int count { get; }

    public void Refresh()
    {
        sceneObject.SetActive(count > 0);
        m_text.text = $"{count}";
    }
}

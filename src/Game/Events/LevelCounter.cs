namespace Tumblebox;

/// <summary>
/// How much was found for an event in the running level; unseen before the first. The level's screen finds it in its template, and asks it to look again whenever
/// something was found.
/// </summary>
public abstract class LevelCounter : Component
{
    [Part("Count")] protected Label m_text = null!;

    protected Level level { get; private set; } = null!;
    protected abstract int count { get; }

    public virtual void Init(Level level)
    {
        this.level = level;
        Refresh();
    }

    /// <summary>Its event may be another one now.</summary>
    public virtual void OnLevelStarted() => Refresh();

    public virtual void Refresh()
    {
        sceneObject.SetActive(count > 0);
        m_text.text = $"{count}";
    }
}

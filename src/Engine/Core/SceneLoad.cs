namespace Tumblebox.Engine;

/// <summary>A scene on its way: made a few objects a frame, so that the loading bar keeps moving.</summary>
public sealed class SceneLoad : IOperation
{
    const double BUDGET = 0.006;
    readonly Action m_finish;
    readonly Template m_template;
    int m_made;

    internal SceneLoad(Scene scene, Action finish)
    {
        this.scene = scene;
        m_finish = finish;
        m_template = Resources.Load<Template>("Scenes/" + scene.name) ?? throw new FileNotFoundException($"There is no scene {scene.name}.");
        Operations.Add(this);
    }

    public Scene scene { get; }
    public bool isDone { get; private set; }
    public float progress => m_template.rootCount == 0 ? 1 : (float)m_made / m_template.rootCount;

    void IOperation.Poll()
    {
        var start = Time.sinceStart;
        while (m_made < m_template.rootCount && Time.sinceStart - start < BUDGET)
            m_template.CreateRoot(m_made++, scene);
        if (m_made < m_template.rootCount)
            return;
        isDone = true;
        m_finish();
    }
}

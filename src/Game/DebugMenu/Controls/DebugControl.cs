namespace Tumblebox;

/// <summary>
/// A row of the testers' menu. It reads its value from the page and writes it there when somebody changes it, never by itself. Rows of a
/// group lie on one card: its first and its last one say so.
/// </summary>
public abstract class DebugControl : Component
{
    const string FOLDER = "Templates/UI/Debug/Controls/";

    [Part] SceneObject? m_joinAbove;
    [Part] SceneObject? m_joinBelow;
    [Part("Bottom")] SceneObject? m_line;

    /// <summary>Shows the present value again, for whoever has changed it behind the row's back.</summary>
    public virtual void Refresh() { }

    /// <param name="name">Tells it from others.</param>
    protected static T Create<T>(Transform parent, string name) where T : DebugControl
    {
        var row = ResourcesManager.Load<Template>(FOLDER + typeof(T).Name)!.Create(parent);
        row.name = name;
        return row.Get<T>()!;
    }

    /// <summary>Does what the tester wants. What has become of it can show in all other rows of the page.</summary>
    protected void Act(Action action)
    {
        var page = transform.parent;
        action();
        if (page == null)
            return;
        foreach (var row in page.sceneObject.GetAllInChildren<DebugControl>())
        {
            if (row != this)
                row.Refresh();
        }
    }

    protected void ResetBy(Button button, Action reset) => button.AddListener(() =>
    {
        Act(reset);
        Refresh();
    });

    protected void SetMarks(bool isTop, bool isBottom)
    {
        m_joinAbove!.SetActive(!isTop);
        m_joinBelow!.SetActive(!isBottom);
        m_line!.SetActive(!isBottom);
    }
}

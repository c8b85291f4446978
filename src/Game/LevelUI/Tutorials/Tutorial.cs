namespace Tumblebox;

/// <summary>
/// A lesson that is being given. Whoever loaded it destroys it when it has ended, or earlier: then, too, it leaves everything as it was.
/// </summary>
public abstract class Tutorial : Component
{
    /// <summary>Stored by name.</summary>
    public enum Type
    {
        IN_GAME,

        /// <summary>Before a level.</summary>
        METAGAME,
    }

    /// <summary>Null before a level.</summary>
    protected Level? m_level;

    /// <summary>The player sees it.</summary>
    public static event Action<Tutorial>? OnStarted;
    public static event Action<Tutorial>? OnEnded;

    /// <summary>The catalogue's.</summary>
    public virtual string id { get; set; } = "";

    /// <summary>Until its end.</summary>
    public abstract bool active { get; }

    public abstract void Init(Level? level);

    /// <summary>Gives a lesson that fills its parent. Null when it has no template.</summary>
    public static Tutorial? Load(string id, string prefab, Transform parent, Level? level)
    {
        var made = ResourcesManager.Load<Template>(prefab)?.Create(parent).Get<Tutorial>();
        if (made == null)
            return null;
        var area = made.rectTransform;
        area.localScale = Vector3.One;
        (area.anchorMin, area.anchorMax, area.sizeDelta, area.anchoredPosition) = (Vector2.Zero, Vector2.One, Vector2.Zero, Vector2.Zero);
        made.id = id;
        made.Init(level);
        return made;
    }

    /// <summary>Lets the player take the toys of the heap, or none of them.</summary>
    public void SetItemsInteractable(bool interactable)
    {
        if (m_level == null || m_level.board == null)
            return;
        foreach (var item in m_level.board.items ?? [])
            item.interactable = interactable;
    }

    protected void RaiseOnStarted() => Events.Raise(OnStarted, this);

    /// <param name="completed">The player knows it now, or doesn't want to. Otherwise it is taught at the next occasion.</param>
    protected void RaiseOnEnded(bool completed = true)
    {
        if (completed)
            Profile.tutorials.completed.Add(id);
        Events.Raise(OnEnded, this);
    }
}

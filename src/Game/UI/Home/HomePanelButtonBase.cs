namespace Tumblebox;

/// <summary>A feature's button at the side of home. <see cref="HomePanel"/> finds it in its template, places it and plays its animations.</summary>
public abstract class HomePanelButtonBase : Component
{
    /// <summary>Its priority may be another one now.</summary>
    public static event Action<HomePanelButtonBase>? OnChanged;

    /// <summary>Its place among the others, and the number of its "clicked today" in the profile.</summary>
    public abstract EButtonsPriority priority { get; }
    public virtual bool isRightSide => priority < EButtonsPriority.STAR_CHEST;

    /// <summary>Something is flying into it, or filling it: home waits for the end.</summary>
    public virtual bool animating => false;

    /// <summary>A gift is ready that will open by itself.</summary>
    public virtual bool isGoingToShowPopupOrScreen => false;
    public virtual bool shouldBeVisible => true;
    public virtual bool isVisibleForAnimation => sceneObject.activeSelf;

    /// <summary>What the level just left has won for the feature, until the player has seen it arrive.</summary>
    public int collected { get; set; }

    /// <summary>The name under which a level tells how much that is.</summary>
    protected virtual string resultKey => "";

    public virtual void Init() { }

    /// <summary>Shows the feature's present state, less what is still to arrive.</summary>
    public virtual void Refresh() { }

    /// <summary>Lets what was <see cref="collected"/> arrive.</summary>
    public virtual void Animate() { }

    protected void RaiseOnChanged() => Events.Raise(OnChanged, this);
}

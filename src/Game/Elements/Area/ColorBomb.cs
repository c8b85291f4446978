/*
 * Offers members that can be used without effect: Init does nothing, both times are 0, no id is
 * valid, and the events discard their handlers, so nobody is ever called.
 */
namespace Tumblebox;

/// <summary>Goes off when it isn't collected in time.</summary>
[NotRunning]
public sealed class ColorBomb : Component
{
    public delegate void ActivatedEventHandler(ColorBomb bomb);
    public delegate void ExplodedEventHandled(ColorBomb bomb);

    public static event ActivatedEventHandler OnActivated { add { } remove { } }
    public static event ExplodedEventHandled OnExploded { add { } remove { } }

    public float totalDuration => 0;
    public float timeRemaining => 0;

    public void Init(ItemProperties properties) { }

    public static bool IsValidID(string id) => false;
}

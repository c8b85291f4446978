/*
 * Finds the other items that share the collected one's id and starts a Remove routine for each,
 * with delays that grow so that they go in a ripple. Init has to supply the board before Activate,
 * and Reset stops the removals that are still waiting.
 */
using System.Collections;

namespace Tumblebox;

/// <summary>Removes every item of a kind when the glowing one among them is collected.</summary>
public sealed class Eliminator : Component, ILevelHelper
{
    public delegate void ActivatedEventHandler();

    const float INTERVAL = 0.05f;
    const float ITEM_DISAPPEAR_DELAY = 0.15f;

    Board m_board = null!;

    /// <summary>There was something to remove.</summary>
    public static event ActivatedEventHandler? OnActivated;

    /// <summary>Lets an item glow, or the picture of one in a cage.</summary>
    public static void AddModifierEffect(Transform target)
    {
        VisualEffectManager.Play("eliminatorItem", target);
        foreach (var renderer in target.sceneObject.GetAllInChildren<Renderer>(inactive: true))
        {
            // Particle shaders are left alone, so the effect started just above keeps its own look
            // if its renderers hang below the target.
            if (!renderer.material.shader.Contains("/Particles/"))
                renderer.material.shader = "Unlit/GlowOutline";
        }
    }

    public void Init(Board board) => m_board = board;

    public void Reset() => StopRoutines();

    public void Activate(Item eliminator)
    {
        // Containers are left out even when their id matches.
        var targets = m_board.FindItems(item => item.id == eliminator.id && item != eliminator && !Item.IsContainer(item.type));
        for (var i = 0; i < targets.Count; i++)
            StartRoutine(Remove(targets[i], i * INTERVAL));
        if (targets.Count > 0)
            Events.Raise(OnActivated, static handler => handler());
    }

    static IEnumerator Remove(Item item, float delay)
    {
        // Done before the staggered wait, so a late target isn't interactable while its turn
        // comes. The fourth one waits 0.15 seconds, bursts, and disappears another 0.15 seconds
        // later.
        item.interactable = false;
        yield return Wait.Seconds(delay);
        if (item == null)
            yield break;
        VisualEffectManager.Play("eliminatorDestroy", item.transform.position);
        SoundEffectManager.Play("eliminatorDestroy");
        yield return Wait.Seconds(ITEM_DISAPPEAR_DELAY);
        // The item may have gone during either wait, so it is checked again after each.
        if (item != null)
            item.Disappear(0);
    }
}

namespace Tumblebox;

/// <summary>
/// Something of the interface that a lesson lifts above its dark. It stays where it belongs on the screen, whatever the window does, until it
/// goes back.
/// </summary>
sealed class LiftedPart
{
    readonly RectTransform m_part;
    readonly RectTransform m_originalParent;
    readonly int m_originalIndex;
    readonly RectTransform m_place;

    /// <param name="above">What it is shown in, until then.</param>
    /// <param name="index">Among its siblings there.</param>
    public LiftedPart(Transform part, Transform above, int index = int.MaxValue)
    {
        m_part = (RectTransform)part;
        m_originalParent = (RectTransform)part.parent!;
        m_originalIndex = part.siblingIndex;
        m_place = (RectTransform)new SceneObject(part.name + "Place", above, onCanvas: true).transform;
        m_place.siblingIndex = index;
        Follow();
        part.SetParent(m_place, keepWorld: false);
    }

    public void Follow()
    {
        if (m_originalParent == null)
            return;
        m_place.pivot = m_originalParent.pivot;
        m_place.size = m_originalParent.size;
        m_place.position = m_originalParent.position;
        m_place.localScale = m_originalParent.scale / m_place.parent!.scale;
    }

    public void Return()
    {
        if (m_part == null || m_originalParent == null)
            return;
        m_part.SetParent(m_originalParent, keepWorld: false);
        m_part.siblingIndex = m_originalIndex;
        m_place.Destroy();
    }
}

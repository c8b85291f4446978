namespace Tumblebox;

/// <summary>A piñata is opened with a bat.</summary>
public sealed class TutorialPinata() : TutorialSpecialElement(Item.Type.BAT)
{
    /// <summary>With something in it that is asked for.</summary>
    Item? m_pinata;

    protected override Vector3 GetHandAnimationTargetPosition() => m_pinata == null ? Vector3.Zero : m_pinata.transform.position;

    protected override Item? FindItem()
    {
        List<string> wanted = [.. (level.goals.waves?.FirstOrDefault()?.items ?? []).Select(static goal => goal.id)];
        m_pinata = level.board.FindItems(item => item.type == Item.Type.PINATA && item.Holds(wanted)).MinBy(static item => Math.Abs(item.transform.position.X));
        if (m_pinata == null)
            return null;
        ShowPurpose(m_pinata);
        return base.FindItem();
    }

    protected override void RegisterEventHandlers()
    {
        base.RegisterEventHandlers();
        Pinata.OnBatUsed += OnBatUsed;
    }

    protected override void ReleaseEventHandlers()
    {
        base.ReleaseEventHandlers();
        Pinata.OnBatUsed -= OnBatUsed;
    }

    void OnBatUsed(Item bat, Pinata pinata) => OnInteraction();
}

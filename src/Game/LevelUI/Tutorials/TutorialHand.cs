namespace Tumblebox;

/// <summary>A hand that points at a place.</summary>
public sealed class TutorialHand : TutorialAppearance
{
    protected override float appearingDuration => 0.25f;

    public void Show(Vector3 worldPosition, float delay)
    {
        transform.position = worldPosition;
        Show(delay);
    }
}

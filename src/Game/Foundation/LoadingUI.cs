namespace Tumblebox;

/// <summary>The bar that fills while the game comes up.</summary>
public sealed class LoadingUI : Component
{
    Loader m_loader = null!;
    CanvasGroup m_progressContainer = null!;
    Picture m_progressFill = null!;

    protected override void Wake()
    {
        m_loader = Scene.Find<Loader>()!;
        Utils.BindComponent(ref m_progressContainer, "ProgressContainer", transform);
        Utils.BindComponent(ref m_progressFill, "ProgressFill", transform);
    }

    protected override void Start() => m_progressContainer.alpha = 1;

    protected override void Update() => m_progressFill.fillAmount = m_loader == null ? 1 : m_loader.progress;
}

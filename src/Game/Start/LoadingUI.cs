namespace Tumblebox;

/// <summary>The bar that fills while the game comes up. It goes with the loader.</summary>
public sealed class LoadingUI : Component
{
    Loader m_loader = null!;
    [Part("ProgressContainer/ProgressFill")] IFillable m_progressFill = null!;
    [Part] SceneObject m_progressContainer = null!;
    [Part] SceneObject m_trouble = null!;

    protected override void Wake()
    {
        m_loader = Scene.Find<Loader>()!;
        // The first picture is drawn before the first update, and a slow start leaves it there for a while.
        m_progressFill.fillAmount = 0;
    }

    protected override void Update()
    {
        m_progressFill.fillAmount = m_loader.progress;
        if (m_loader.hasFailed == m_trouble.activeSelf)
            return;
        if (m_loader.hasFailed)
            ReadTexts();
        m_progressContainer.SetActive(!m_loader.hasFailed);
        m_trouble.SetActive(m_loader.hasFailed);
    }

    /// <summary>So early nobody has done it yet, and who does it later must be the only one.</summary>
    void ReadTexts()
    {
        var texts = sceneObject.Add<StringManager>();
        texts.Init();
        texts.DestroyNow();
    }
}

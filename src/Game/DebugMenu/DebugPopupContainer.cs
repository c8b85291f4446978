namespace Tumblebox;

/// <summary>The frame around a page of the testers' menu: the menu itself, or the page that is given as "content".</summary>
public sealed class DebugPopupContainer : Popup
{
    const string BACK_BUTTON = "BackButton";

    DebugPopupBase? m_page;

    /// <summary>How far it was scrolled.</summary>
    Vector2 m_place;
    [Part] Label m_titleText = null!;
    [Part] SceneObject m_backButton = null!;
    [Part] Transform m_content = null!;
    [Part] ScrollView m_scrollView = null!;
    [Part] Tweener m_toast = null!;
    [Part] Label m_toastText = null!;

    /// <summary>Back from below another popup it goes on with the page it had.</summary>
    protected override void OnShow(Dictionary<string, object?>? param)
    {
        var page = GetParam(param, "content", isUncovered ? m_page : null) ?? new DebugMainPopup();
        if (page != m_page)
            m_place = Vector2.UnitY;
        m_page = page;
        m_titleText.text = m_page.title;
        // Reports name the page by it.
        if (m_page is not DebugMainPopup)
            sceneObject.name = Utils.ToCamelCase($"Debug {m_page.title}");
        m_backButton.SetActive(m_page.showBackButton);
        m_page.Show(m_content, ShowToast, Close);
        m_scrollView.normalizedPosition = m_place;
    }

    protected override void OnHide()
    {
        m_place = m_scrollView.normalizedPosition;
        m_page?.Hide();
        m_content.DestroyChildren();
    }

    protected override void OnUpdate()
    {
        m_page?.Update();
        if (!Input.IsPressed(Key.ESCAPE))
            return;
        Input.Consume(Key.ESCAPE);
        OnClick(BACK_BUTTON);
    }

    protected override void OnButtonClicked(string name)
    {
        m_page?.OnButtonClicked(name);
        if (name is BACK_BUTTON or CLOSE_BUTTON)
            Close(name == CLOSE_BUTTON);
    }

    public void ShowToast(string message)
    {
        m_toastText.text = message;
        m_toast.Reset();
        m_toast.Play();
    }
}

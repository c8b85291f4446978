namespace Tumblebox;

/// <summary>
/// A page of the testers' menu. It makes its rows anew whenever it is shown, and keeps no values: the rows read and write the game's own.
/// </summary>
public abstract class DebugPopupBase
{
    Transform? m_content;
    Action<string>? m_showToast;
    Popup.ClosedCallback? m_close;

    /// <summary>Also its name in the menu.</summary>
    public abstract string title { get; }

    /// <summary>By what else the menu's search finds it.</summary>
    public virtual IReadOnlyCollection<string> keywords => [];
    public virtual bool showBackButton => true;

    /// <param name="parent">What is below it belongs to the page.</param>
    public virtual void Show(Transform parent, Action<string> showToast, Popup.ClosedCallback closeCallback)
    {
        (m_content, m_showToast, m_close) = (parent, showToast, closeCallback);
        CloudSaveManager.OnDataRestored += ShowNewGame;
        CreateControls(parent);
    }

    public virtual void Hide()
    {
        m_content = null;
        CloudSaveManager.OnDataRestored -= ShowNewGame;
    }

    /// <summary>Each frame while it is shown.</summary>
    public virtual void Update() { }

    public abstract void CreateControls(Transform parent);

    /// <summary>Makes all rows anew. Answers can come late: a page that is gone must not touch the rows of the next one.</summary>
    public virtual void Reload()
    {
        if (m_content == null)
            return;
        m_content.DestroyChildren();
        CreateControls(m_content);
    }

    public virtual void OnButtonClicked(string name) { }

    /// <summary>A feature begins anew.</summary>
    protected void Reset(ProfileEntry section, string message)
    {
        section.Reset();
        Profile.Save();
        ShowToast(message);
    }

    public void Close(bool canceled, Dictionary<string, object?>? param) => m_close?.Invoke(canceled, param);
    public void Close(bool canceled, string paramKey, object? paramValue) => Close(canceled, View.ToParams(paramKey, paramValue));
    public void ShowToast(string message) => m_showToast?.Invoke(message);

    /// <summary>Another game has come. A field that somebody is in writes what it holds when it goes, and that was meant for the one before.</summary>
    void ShowNewGame()
    {
        if (m_content == null)
            return;
        foreach (var field in m_content.sceneObject.GetAllInChildren<TextField>())
            field.SetSilently("");
        Reload();
    }
}

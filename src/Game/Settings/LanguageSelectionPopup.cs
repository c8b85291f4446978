namespace Tumblebox;

/// <summary>Every language that the game speaks. The chosen one is spoken at once, and the popup stays for second thoughts.</summary>
public sealed class LanguageSelectionPopup : Popup
{
    readonly List<LanguageSelectionPopupElement> m_elements = [];
    [Part("Content")] RectTransform m_buttonsContent = null!;
    [Part("Scroll View")] ScrollView m_scrollView = null!;
    LanguageSelectionPopupElement? m_focusToElement;

    protected override void OnInit()
    {
        foreach (var id in StringManager.languageIDs)
            m_elements.Add(LanguageSelectionPopupElement.Create(m_buttonsContent, id, OnLanguageSelected));
        m_focusToElement = m_elements.Find(static e => e.languageID == Profile.settings.general.language);
    }

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        MarkSelected();
        if (m_focusToElement == null)
            return;
        // Or it would swing back from beyond its end.
        m_scrollView.isElastic = false;
        ScrollTo(m_focusToElement.rectTransform);
        m_focusToElement = null;
    }

    protected override void OnUpdate()
    {
        m_scrollView.isElastic = true;
        CloseOnEscape();
    }

    protected override void OnButtonClicked(string name) => Close(true);

    void OnLanguageSelected(string id)
    {
        AnalyticsManager.ReportEvent("options", "option", "language", "action", id);
        StringManager.LoadLanguage(id);
        Profile.settings.general.language = StringManager.currentLanguageID;
        Profile.Save();
        MarkSelected();
    }

    void MarkSelected()
    {
        foreach (var element in m_elements)
            element.selected = element.languageID == StringManager.currentLanguageID;
    }

    /// <summary>Brings the row to the top, a little below the edge.</summary>
    void ScrollTo(RectTransform row)
    {
        var inset = m_buttonsContent.Get<Stack>()!.padding.W;
        var view = m_scrollView.transform;
        var content = view.ToLocal(m_buttonsContent.position).Y;
        var target = view.ToLocal(new(0, row.position.Y + row.size.Y * 0.5f + 2 * inset, 0)).Y;
        m_buttonsContent.anchoredPosition = m_buttonsContent.anchoredPosition with { Y = content - target };
    }
}

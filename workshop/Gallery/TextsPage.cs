namespace Tumblebox.Workshop;

/// <summary>Every text in every language, and how it fits where texts usually stand.</summary>
public sealed class TextsPage : Component
{
    readonly List<Label> m_samples = [];
    [Part] Transform m_languages = null!;
    [Part("Samples")] Transform m_sampleArea = null!;
    [Part("TextList")] NameList m_texts = null!;
    string m_id = "";

    protected override void Start()
    {
        foreach (var label in m_sampleArea.sceneObject.GetAllInChildren<Label>(inactive: true))
            m_samples.Add(label);
        foreach (var id in StringManager.languageIDs)
        {
            var tab = Resources.Load<Template>("Gallery/LanguageTab")!.Create(m_languages);
            tab.GetInChildren<Label>()!.text = StringManager.languages[id].nativeName;
            var toggle = tab.Get<Toggle>()!;
            toggle.SetSilently(id == StringManager.currentLanguageID);
            toggle.OnChanged += _ => StringManager.LoadLanguage(id);
        }
        var language = StringManager.languages[StringManager.defaultLanguageID];
        m_texts.names = [.. language.paths.SelectMany(static path => JSONUtils.LoadResource(path).members).Select(static text => text.Key)];
        m_texts.OnChosen += Show;
        Show("buttonContinue");
        StringManager.OnLanguageChanged += OnLanguageChanged;
    }

    protected override void Destroyed() => StringManager.OnLanguageChanged -= OnLanguageChanged;

    void OnLanguageChanged(string language) => Show(m_id);

    void Show(string id)
    {
        m_id = id;
        foreach (var sample in m_samples)
            sample.text = StringManager.GetString(id) ?? id;
    }
}

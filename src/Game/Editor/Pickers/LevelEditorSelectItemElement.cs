namespace Tumblebox;

/// <summary>An item to choose, a tag, or any.</summary>
public sealed class LevelEditorSelectItemElement : Component
{
    const string TEMPLATE_PATH = "Templates/UI/LevelEditor/LevelEditorSelectItemElement";

    string m_searched = "";
    [Part("this")] Button m_button = null!;
    [Part] Picture m_image = null!;
    [Part] Label m_text = null!;

    public string id { get; private set; } = "";

    /// <summary>The item's own.</summary>
    public IReadOnlyList<string> tags { get; private set; } = [];

    public static LevelEditorSelectItemElement Create(Transform parent, string id, Action<string> clickCallback, IReadOnlyList<string>? tags = null)
    {
        var element = ResourcesManager.Load<Template>(TEMPLATE_PATH)!.Create(parent).Get<LevelEditorSelectItemElement>()!;
        element.name = element.id = id;
        element.tags = tags ?? [];
        element.m_searched = string.Join(' ', [ItemFace.GetName(id), .. element.tags]).ToLowerInvariant();
        ItemFace.Show(id, element.m_image, element.m_text);
        element.m_button.AddListener(() => clickCallback(id));
        return element;
    }

    /// <summary>By its name or by one of its tags.</summary>
    /// <param name="text">In small letters.</param>
    public bool Matches(string text) => m_searched.Contains(text);
}

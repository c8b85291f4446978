namespace Tumblebox.Services;

/// <summary>The advertisement as a strip at the screen's foot.</summary>
static class AdBanner
{
    const string TEMPLATE = "Prefabs/Services/Banner";

    public static SceneObject Show(Action onClicked)
    {
        var made = Resources.Load<Template>(TEMPLATE)!.Create();
        made.FindChild("Banner")!.Get<Button>()!.AddListener(onClicked);
        return made;
    }
}

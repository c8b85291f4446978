namespace Tumblebox.Workshop;

/// <summary>Opens every popup and every screen by its id; Escape leads back from a screen. Popups that wait for texts get some.</summary>
public sealed class PopupsPage : Component
{
    const string FOR_ANY_TEXT = "Prefabs/UI/Popups/GenericPopup";

    NameList m_popups = null!;
    NameList m_screens = null!;

    protected override void Start()
    {
        Utils.BindComponent(ref m_popups, "PopupList", transform);
        Utils.BindComponent(ref m_screens, "ScreenList", transform);
        var popups = JSONUtils.LoadResource("JSON/UI/Popups.json")["popups"];
        m_popups.names = [.. popups.members.Select(static popup => popup.Key)];
        m_popups.OnChosen += name => PopupManager.Show(name, null, popups[name]["prefab"].asString == FOR_ANY_TEXT ? WriteTexts() : null);
        m_screens.names = [.. JSONUtils.LoadResource("JSON/UI/Screens.json")["screens"].members.Select(static screen => screen.Key)];
        m_screens.OnChosen += ShowScreen;
    }

    void ShowScreen(string name)
    {
        GetInParents<Gallery>()!.sceneObject.SetActive(false);
        ScreenManager.SetScreen(name, resetNavigation: true);
    }

    static Dictionary<string, object?> WriteTexts() => new()
    {
        ["title"] = StringManager.GetString("serverTitleMessageOops"),
        ["body"] = StringManager.GetString("serverBodyMessageOops"),
        ["confirm"] = StringManager.GetString("buttonTryAgain"),
        ["cancel"] = StringManager.GetString("buttonLater"),
    };
}

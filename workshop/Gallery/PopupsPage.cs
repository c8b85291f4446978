namespace Tumblebox.Workshop;

/// <summary>Opens every popup by its id. Those that wait for texts get some.</summary>
public sealed class PopupsPage : Component
{
    const string FOR_ANY_TEXT = "Prefabs/UI/Popups/GenericPopup";

    protected override void Start()
    {
        var popups = JSONUtils.LoadResource("JSON/UI/Popups.json")["popups"];
        var list = GetInChildren<NameList>()!;
        list.names = [.. popups.members.Select(static popup => popup.Key)];
        list.OnChosen += name => PopupManager.Show(name, null, popups[name]["prefab"].asString == FOR_ANY_TEXT ? WriteTexts() : null);
    }

    static Dictionary<string, object?> WriteTexts() => new()
    {
        ["title"] = StringManager.GetString("serverTitleMessageOops"),
        ["body"] = StringManager.GetString("serverBodyMessageOops"),
        ["confirm"] = StringManager.GetString("buttonTryAgain"),
        ["cancel"] = StringManager.GetString("buttonLater"),
    };
}

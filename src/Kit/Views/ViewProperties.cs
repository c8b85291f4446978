namespace Tumblebox;

/// <summary>What a table says of a view: where its template is, when it is made and when it goes.</summary>
public abstract class ViewProperties(JsonNode json)
{
    public string prefab { get; } = json["prefab"].asString;
    public View.CreationMode creationMode { get; } = ParseCreation(json["create"].asString);
    public View.DestructionMode destructionMode { get; } = ParseDestruction(json["destroy"].asString);

    static View.CreationMode ParseCreation(string text) => Utils.NormalizedString(text) switch
    {
        "initorlevelunloaded" or "oninitorlevelunloaded" or "initorunload" => View.CreationMode.ON_INIT_OR_LEVEL_UNLOADED,
        "levelloaded" or "onlevelloaded" or "levelstarted" or "onlevelstarted" => View.CreationMode.ON_LEVEL_LOADED,
        "levelunloaded" or "onlevelunloaded" or "levelended" or "onlevelended" => View.CreationMode.ON_LEVEL_UNLOADED,
        "show" or "onshow" => View.CreationMode.ON_SHOW,
        _ => View.CreationMode.ON_INIT,
    };

    static View.DestructionMode ParseDestruction(string text) => Utils.NormalizedString(text) switch
    {
        "levelloaded" or "onlevelloaded" or "levelstarted" or "onlevelstarted" => View.DestructionMode.ON_LEVEL_LOADED,
        "levelunloaded" or "onlevelunloaded" or "levelended" or "onlevelended" => View.DestructionMode.ON_LEVEL_UNLOADED,
        "hide" or "onhide" => View.DestructionMode.ON_HIDE,
        _ => View.DestructionMode.ON_QUIT,
    };
}

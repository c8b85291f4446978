namespace Tumblebox;

/// <summary>An entry of "Popups.json".</summary>
public sealed class PopupProperties(JsonNode json) : ViewProperties(json);

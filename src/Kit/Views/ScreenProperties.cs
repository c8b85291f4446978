namespace Tumblebox;

/// <summary>An entry of "Screens.json".</summary>
public sealed class ScreenProperties(JsonNode json) : ViewProperties(json);

namespace Tumblebox;

/// <param name="name">Which it is in the catalogue.</param>
/// <param name="payload">What else comes back with a click.</param>
public sealed record LocalNotification(string name, string title = "", string body = "", string smallIcon = "", string largeIcon = "", JsonNode? payload = null);

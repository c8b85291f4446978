namespace Tumblebox;

public partial class StringManager
{
    /// <summary>One of the languages that the game speaks.</summary>
    public sealed class Language(JsonNode json)
    {
        public string id { get; } = json["id"].asString;

        /// <summary>As its speakers call it.</summary>
        public string nativeName { get; } = json["nativeName"].asString;

        /// <summary>As the system calls it, in English.</summary>
        public string systemLanguageName { get; } = json["systemLanguage"].asString;
        public List<string> paths { get; } = [.. json["files"].Select(static file => file.asString)];
    }
}

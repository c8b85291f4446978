namespace Tumblebox.Services;

/// <summary>What the desk knows, in the player's language.</summary>
sealed class SupportWords
{
    public sealed record Question(string question, string answer, string[] words);

    static readonly string[] LANGUAGES = ["en", "de", "es", "fr", "it", "pt", "ru", "tr"];

    readonly string m_other;

    public SupportWords()
    {
        var language = LANGUAGES.Contains(Device.language) ? Device.language : LANGUAGES[0];
        var json = JsonNode.Parse(SafeFile.Read(Folders.Find($"JSON/Services/Support/{language}.json")!));
        (hello, m_other) = (json["hello"].asString, json["other"].asString);
        questions = [.. json["questions"].Select(static one => new Question(one["question"].asString, one["answer"].asString, [.. one["words"].Select(static word => word.asString)]))];
    }

    public string hello { get; }

    public Question[] questions { get; }

    /// <summary>That of the question with most of whose words the text's words begin.</summary>
    public string Answer(string text)
    {
        var heard = $" {string.Concat(text.Select(static c => char.IsLetterOrDigit(c) ? c : ' '))} ";
        var best = questions.MaxBy(question => Count(question, heard))!;
        return Count(best, heard) > 0 ? best.answer : m_other;
    }

    static int Count(Question question, string heard) => question.words.Count(word => heard.Contains($" {word}", StringComparison.OrdinalIgnoreCase));
}

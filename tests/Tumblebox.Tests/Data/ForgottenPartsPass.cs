using System.Text.RegularExpressions;

namespace Tumblebox.Tests;

/// <summary>
/// What a feature consists of is made somewhere: its manager, its windows, its button at home and its page for testers. One that no template and no
/// line of code names would never be seen, and nobody would say so. Neither would a window that wants to open by itself and isn't asked, nor would
/// a button at home count what no level tells it.
/// </summary>
public sealed partial class ForgottenPartsPass : DataPass
{
    static readonly Type[] KINDS = [typeof(ManagerBase), typeof(View), typeof(HomePanelButtonBase), typeof(DebugPopupBase)];

    [GeneratedRegex("""(?:<|is=")(\w+)[\s/>"]""")]
    private static partial Regex Element();

    [GeneratedRegex("""(?:Add<|new )(\w+)[>(]""")]
    private static partial Regex Creation();

    [GeneratedRegex("""^\s*public sealed (?:partial )?class (\w+)""", RegexOptions.Multiline)]
    private static partial Regex Declaration();

    [GeneratedRegex("""public static bool (IsGoingTo(?:Show|Move)\w*)\(""")]
    private static partial Regex Question();

    [GeneratedRegex("""string resultKey => "(\w+)";""")]
    private static partial Regex Result();

    public override IEnumerable<string> FindFaults()
    {
        var source = Path.Combine(Folders.assets, "../src");
        var code = Directory.GetFiles(source, "*.cs", SearchOption.AllDirectories).Order(StringComparer.Ordinal).ToDictionary(static file => file, File.ReadAllText);
        HashSet<string> made =
        [
            .. Directory.GetFiles(Folders.assets, "*.xml", SearchOption.AllDirectories).SelectMany(static file => Element().Matches(File.ReadAllText(file))).Select(static m => m.Groups[1].Value),
            .. code.Values.SelectMany(static text => Creation().Matches(text)).Select(static m => m.Groups[1].Value),
        ];
        var types = new[] { typeof(ManagerBase), typeof(Board), typeof(GameStart) }.SelectMany(static type => type.Assembly.GetTypes());
        var forgotten = types.Where(static type => KINDS.Any(type.IsSubclassOf)).Select(static type => type.Name).Where(name => !made.Contains(name)).ToHashSet();
        foreach (var (file, text) in code)
        {
            foreach (var declared in Declaration().Matches(text).Where(declared => forgotten.Contains(declared.Groups[1].Value)))
                yield return $"{Find(declared)}: no template and no code makes a {declared.Groups[1].Value}.";
            var manager = Path.GetFileName(file).Split('.')[0];
            foreach (var question in Question().Matches(text).Where(question => !code.Values.Any(other => other.Contains($"{manager}.{question.Groups[1].Value}"))))
                yield return $"{Find(question)}: home doesn't ask {manager}.{question.Groups[1].Value}.";
            foreach (var result in Result().Matches(text).Where(result => !code.Values.Any(other => other.Contains($"[\"{result.Groups[1].Value}\"] ="))))
                yield return $"{Find(result)}: no level tells home of \"{result.Groups[1].Value}\".";

            string Find(Match match) => $"{Path.GetRelativePath(source, file)}:{text.AsSpan(0, match.Groups[1].Index).Count('\n') + 1}";
        }
    }
}

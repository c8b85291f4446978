/*
 * Compares the languages' tables with each other first, and then puts each language's words into
 * the labels of the prefabs to see whether they fit. Both halves work on the merged tables, one
 * dictionary of texts for each language, built from the files that the index lists for it.
 */
using System.Text.RegularExpressions;

namespace Tumblebox.Tests;

/// <summary>Every language says everything, and what it says fits where it is shown.</summary>
public sealed partial class TextsPass : DataPass
{
    const string INDEX = "JSON/Strings/Strings.json";

    /// <summary>
    /// Finds places such as {0} or {1:N0}, where a digit has to follow the brace, and whatever
    /// stands between angle brackets.
    /// </summary>
    [GeneratedRegex(@"\{\d[^}]*\}|<[^>]*>")]
    private static partial Regex Mark();

    public override IEnumerable<string> FindFaults()
    {
        var languages = JSONUtils.LoadResource(INDEX)["languages"].Select(static json => new StringManager.Language(json)).ToList();
        var tables = languages.ToDictionary(static l => l.id, static l => l.paths.SelectMany(static p => JSONUtils.LoadResource(p).members).ToList());
        foreach (var (id, texts) in tables)
        {
            // Has to look at the lists as they were read, because merging them below drops the
            // doubles.
            foreach (var twice in texts.GroupBy(static t => t.Key).Where(static g => g.Count() > 1))
                yield return $"{id}: \"{twice.Key}\" stands in it twice.";
        }
        // The first of two equal keys wins. Without DistinctBy, ToDictionary would throw on the
        // second and end the pass before its other faults are told.
        var merged = tables.ToDictionary(static t => t.Key, static t => t.Value.DistinctBy(static text => text.Key).ToDictionary(static text => text.Key, static text => text.Value.asString));
        foreach (var id in merged.Values.SelectMany(static t => t.Keys).Distinct())
        {
            foreach (var (language, texts) in merged.Where(t => !t.Value.ContainsKey(id)))
                yield return $"{language}: there is no text \"{id}\".";
            // Only languages that have the text are compared; a missing one was reported just
            // above.
            if (merged.Values.Where(t => t.ContainsKey(id)).Select(t => Marks(t[id])).Distinct().Count() > 1)
                yield return $"\"{id}\" has other places or tags in one language than in another.";
        }
        foreach (var fault in FindFaults(merged))
            yield return fault;
    }

    /// <summary>
    /// Sorted, since languages order their words differently: "{1} of {0}" and "{0} of {1}" give
    /// the same marks. A place used twice counts twice.
    /// </summary>
    static string Marks(string text) => string.Join(' ', Mark().Matches(text).Select(static m => m.Value).Order(StringComparer.Ordinal));

    static IEnumerable<string> FindFaults(Dictionary<string, Dictionary<string, string>> languages)
    {
        var canvas = new SceneObject("Canvas", onCanvas: true);
        canvas.Add<Canvas>();
        foreach (var path in Find("Prefabs", ".xml"))
        {
            if (Resources.Load<Template>(path) is not { rootCount: 1 } template)
                continue;
            var made = template.Create(canvas.transform, active: false);
            foreach (var text in made.GetAllInChildren<TextLocalization>(inactive: true))
            {
                var label = text.Get<Label>();
                if (label == null)
                {
                    yield return $"{path}: there is no label beside {text}.";
                    continue;
                }
                // A label without a string ID uses its own text as the ID. It must be read before
                // the loop, which overwrites that text with each language's words.
                var id = text.stringID.Length == 0 ? label.text : text.stringID;
                foreach (var (language, texts) in languages)
                {
                    if (!texts.TryGetValue(id, out var words))
                    {
                        yield return $"{path}: {label} wants the text \"{id}\", which {language} doesn't have.";
                        continue;
                    }
                    label.text = words;
                    if (!label.hasRoom)
                        yield return $"{path}: \"{words}\" doesn't fit {label}.";
                }
            }
            made.DestroyNow();
        }
        canvas.DestroyNow();
    }
}

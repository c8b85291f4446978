/*
 * Compares the sound tables in both directions. First the files named in the tables are looked for
 * among the resources, then the source code is searched for calls that play a sound by a literal
 * name, and that name is looked up in the tables. The code is read as text, so the search depends
 * on how the calls are written.
 */
using System.Text.RegularExpressions;

namespace Tumblebox.Tests;

/// <summary>Every sound and track that the tables name has its file, and every one that the code plays by name stands in them.</summary>
public sealed partial class SoundsPass : DataPass
{
    public override IEnumerable<string> FindFaults()
    {
        var effects = Read("JSON/SoundEffects")["effects"];
        var tracks = Read("JSON/Music")["tracks"];
        // An effect lists several files, which are flattened, while a track is itself a path, so
        // both can be tested in one sequence.
        foreach (var path in effects.SelectMany(e => e["files"]).Concat(tracks).Select(f => f.asString).Where(p => p.Length > 0 && IsMissing(typeof(AudioClip), p)))
            yield return $"The sound tables name \"{path}\", which there isn't.";
        foreach (var file in Directory.GetFiles(Path.Combine(Folders.assets, "../src"), "*.cs", SearchOption.AllDirectories))
        {
            foreach (Match call in PlayedByName().Matches(File.ReadAllText(file)))
            {
                // The two managers have separate tables, so a track's name in a call to
                // SoundEffectManager is reported.
                var table = call.Groups["manager"].Value == "Music" ? tracks : effects;
                if (!table.Has(call.Groups["id"].Value))
                    yield return $"{Path.GetFileName(file)} plays \"{call.Groups["id"].Value}\", which no table has.";
            }
        }
    }

    static JsonNode Read(string path) => JsonNode.Parse(Resources.Load<TextResource>(path)!.text);

    /// <summary>
    /// Only a plain literal directly after the bracket matches: Play("pop") is checked, while
    /// Play($"pop{n}") is passed over because its name is only known when it runs.
    /// </summary>
    [GeneratedRegex("""(?<manager>SoundEffect|Music)Manager\.(Play|CrossFade)\("(?<id>[^"{]+)"[,)]""")]
    private static partial Regex PlayedByName();
}

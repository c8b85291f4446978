/*
 * Follows the paths in the interface tables to the resources behind them. Screens and popups are
 * tested most closely: their template is loaded and an object made from it, to see which
 * components its root has. For sounds, music and visual effects it is enough that the resource
 * exists. FindFaults spreads the four iterators into one list, so all of them have run to the end
 * before the caller sees the first line.
 */
namespace Tumblebox.Tests;

/// <summary>What the tables of screens, popups, sounds, music and effects name is there.</summary>
public sealed class InterfaceTablesPass : DataPass
{
    public override IEnumerable<string> FindFaults() =>
    [
        .. FindViewFaults<Screen>("JSON/UI/Screens.json", "screens"),
        .. FindViewFaults<Popup>("JSON/UI/Popups.json", "popups"),
        .. FindSoundFaults(),
        .. FindEffectFaults(),
    ];

    /// <summary>
    /// T is the component that the root must carry, and member is the object in the file that holds
    /// the entries, so screens and popups share the same checks.
    /// </summary>
    static IEnumerable<string> FindViewFaults<T>(string path, string member) where T : View
    {
        foreach (var (name, entry) in JSONUtils.LoadResource(path)[member].members)
        {
            var prefab = entry["prefab"].asString;
            if (Resources.Load<Template>(prefab) is not { } template)
            {
                // Without a template there is nothing to create, so the remaining checks are left
                // out for this entry.
                yield return $"{path}: \"{name}\" has no template \"{prefab}\".";
                continue;
            }
            // The object is only made to be looked at, so it is created inactive.
            var made = template.Create(active: false);
            if (made.Get<T>() == null)
                yield return $"{path}: \"{prefab}\" has no {typeof(T).Name} on its root.";
            if (made.Get<Canvas>() == null)
                yield return $"{path}: \"{prefab}\" has no Canvas on its root.";
            // Comes after both checks, so that an object with faults is removed as well before the
            // next entry's is made.
            made.DestroyNow();
        }
    }

    static IEnumerable<string> FindSoundFaults()
    {
        const string PATH = "JSON/SoundEffects.json";
        var json = JSONUtils.LoadResource(PATH);
        foreach (var (id, effect) in json["effects"].members)
        {
            // An empty file name is allowed in the list and passed over.
            foreach (var file in effect["files"].Select(static f => f.asString).Where(static f => f.Length > 0 && IsMissing(typeof(AudioClip), f)))
                yield return $"{PATH}: \"{id}\" has no sound \"{file}\".";
            // Tags are looked up in the "tags" of the same file, so a misspelt one shows here.
            foreach (var tag in effect["tags"].Select(static t => t.asString).Where(t => json["tags"][t].isAbsent))
                yield return $"{PATH}: \"{id}\" has the tag \"{tag}\", which is not declared.";
        }
        foreach (var (id, track) in JSONUtils.LoadResource("JSON/Music.json")["tracks"].members)
        {
            if (IsMissing(typeof(AudioClip), track.asString))
                yield return $"JSON/Music.json: \"{id}\" has no music \"{track.asString}\".";
        }
    }

    static IEnumerable<string> FindEffectFaults()
    {
        foreach (var (id, effect) in JSONUtils.LoadResource("JSON/VisualEffects.json")["effects"].members)
        {
            // Asks Resources directly and not through IsMissing, so an effect is reported even
            // when its whole folder is absent.
            if (!Resources.Exists<TextResource>(effect["path"].asString))
                yield return $"JSON/VisualEffects.json: \"{id}\" has no \"{effect["path"].asString}\".";
        }
    }
}

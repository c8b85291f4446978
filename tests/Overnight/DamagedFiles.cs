/*
 * Damages a few files in a copy of the seasoned player's folder, then has a Visitor start and
 * visit the game on it; the copy is deleted even if that throws.
 */
namespace Tumblebox.Overnight;

/// <summary>Whatever has happened to the player's files, the game comes up and can be played.</summary>
static class DamagedFiles
{
    const int MOST_FILES = 8;

    public static void Try(Random random)
    {
        var root = SeasonedPlayer.Copy();
        try
        {
            var files = Directory.GetFiles(root, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal).ToArray();
            // Draws one to seven times with repetition; Distinct keeps a file from being hit
            // twice, so fewer may be damaged.
            foreach (var file in random.GetItems(files, random.Next(1, MOST_FILES)).Distinct())
            {
                var content = File.ReadAllBytes(file);
                File.WriteAllBytes(file, Path.GetFileName(file).StartsWith("profile.dat", StringComparison.Ordinal) ? Damage.DoProfile(content, random) : Damage.Do(content, random));
            }
            new Visitor(new HeadlessHost { dataFolder = SeasonedPlayer.GetFolder(root), seed = random.Next() }, random).Visit();
        }
        finally
        {
            Directory.Delete(root, true);
        }
    }
}

/*
 * Starts one game on a copy of the seasoned player's folder and feeds it damaged inputs while it
 * runs, with two frames and a check after each. Profile, rewards and level are kept as good text
 * and parsed anew for each use, so their damage doesn't add up, while the books on disk stay
 * damaged from round to round. In the end the good profile goes back in and the visitor must find
 * the way home.
 */
namespace Tumblebox.Overnight;

/// <summary>
/// The same while the game runs: what the makers send, a profile that comes back from the cloud, the services' own books, levels and links. Thousands of
/// them take no longer than a start.
/// </summary>
static class DamagedAnswers
{
    const int INPUTS = 1000;

    /// <summary>
    /// The index is the case in the switch below, so both must keep the same order. The profile
    /// stands here twice to come up twice as often: 5 and 6 both end in default.
    /// </summary>
    static readonly string[] KINDS = ["level", "prizes", "link", "remote value", "service's book", "profile", "profile"];

    public static void Try(Random random)
    {
        var root = SeasonedPlayer.Copy();
        try
        {
            var host = new HeadlessHost { dataFolder = SeasonedPlayer.GetFolder(root), seed = random.Next(), dice = random, frameTime = Visitor.FRAME };
            var visitor = new Visitor(host, random);
            visitor.Visit();
            var (profile, rewards) = (Profile.Serialize().ToString(), JSONUtils.LoadResource("JSON/Rewards.json").ToString());
            var level = JSONUtils.LoadResource("JSON/Levels/Normal/131.json").ToString();
            var keys = Config.rawEntries.Keys.ToArray();
            // Sorted, because the file system promises no order and the same draw should pick the
            // same book.
            var books = Directory.GetFiles(root, "*.json*", SearchOption.AllDirectories).Order(StringComparer.Ordinal).ToArray();
            for (var i = 0; i < INPUTS; i++)
            {
                var kind = random.Next(KINDS.Length);
                Tally.Count("input while it runs: " + KINDS[kind]);
                switch (kind)
                {
                    case 0:
                        LevelManager.LoadRemote($$"""{"131": {{Spoil(level)}}}""");
                        // The level is sent as 131 and asked for as 130; whoever changes one
                        // number must change the other.
                        LevelManager.GetProperties(130, Level.Difficulty.NORMAL, forceEmbedded: false);
                        break;
                    case 1:
                        RewardManager.LoadRemote($"{Spoil(rewards)}");
                        break;
                    case 2:
                        App.RaiseCalled([Damage.DoText("https://tumblebox.example/?link=abc-def-123", random)]);
                        break;
                    case 3:
                        var key = keys[random.Next(keys.Length)];
                        // A spoilt value that converts to a long is set as 0; others, null among
                        // them, go in as they are.
                        Config.Set(key, JSONUtils.ToObject(Damage.Spoil(Config.rawEntries[key], random)) is var value and not long ? value : 0);
                        break;
                    case 4:
                        var book = books[random.Next(books.Length)];
                        // Written back in place, so a book that is drawn again is damaged further.
                        // The calls after it then turn to the services.
                        File.WriteAllBytes(book, Damage.Do(File.ReadAllBytes(book), random));
                        TeamsManager.SearchTeamList(static _ => { }, 0);
                        CloudSaveManager.Load();
                        break;
                    default:
                        Profile.Deserialize(Spoil(profile));
                        break;
                }
                // Gives what the input has set off a chance to run before the check, 2000 frames
                // in all.
                host.RunFrames(2);
                visitor.Check();
            }
            // Must come before ComeHome, which would otherwise start from the last damaged
            // profile.
            Profile.Deserialize(JsonNode.Parse(profile));
            visitor.ComeHome();
        }
        finally
        {
            Directory.Delete(root, true);
        }

        // Unlike Damage.Spoil, this changes one value somewhere inside the document and keeps the
        // rest.
        JsonNode Spoil(string json) => Damage.DoValues(JsonNode.Parse(json), random);
    }
}

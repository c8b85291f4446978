/*
 * Piles twenty damages onto a copy of the seasoned player's folder and then starts the game on it
 * once. Levels, the profile and other files are changed on disk at once, while remote values
 * gather in one object that is written after the loop. A damaged link joins them one time in
 * three, the clock is moved ahead, and a Visitor then plays. The copy is deleted at the end,
 * whether or not the visit throws.
 */
namespace Tumblebox.Overnight;

/// <summary>
/// Whatever has happened to the player's files, whatever the game's makers send by mistake and whatever the link says by which it is opened, the game
/// comes up and can be played.
/// </summary>
static class DamagedInputs
{
    /// <summary>So many at once: a start takes longer than all that can go wrong in it.</summary>
    const int INPUTS = 20;

    /// <summary>
    /// These paths are relative to an assets folder: the game's own for reading, the player's for
    /// writing.
    /// </summary>
    const string CONFIGURATION = "JSON/Config/Android/Config.json";
    const string LEVELS = "JSON/Levels";
    const string REMOTE = "JSON/Services/RemoteConfiguration.json";

    static readonly string[] LINKS =
    [
        "https://tumblebox.example/invite/tb3W?deep_link_sub1=abcdefgh", "https://tumblebox.example/?link=abc-def-123", "https://tumblebox.example/?support=0123-4567-89ab-cdef",
        "https://tumblebox.example/gift/welcome", "https://",
    ];

    public static void Try(Random random)
    {
        var root = SeasonedPlayer.Copy();
        try
        {
            var player = SeasonedPlayer.GetFolder(root);
            // Listed before the loop, so level files that DamageLevel adds later are not drawn.
            // Sorted, so that the same draws pick the same files.
            var files = Directory.GetFiles(root, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal).ToArray();
            var sent = JsonNode.NewObject();
            for (var i = 0; i < INPUTS; i++)
            {
                // Of twenty inputs, on average 2.5 hit a level, 5 a remote value, 5 the profile
                // and 7.5 a file from the list, which may be the profile again. A file hit twice
                // carries both damages.
                switch (random.Next(8))
                {
                    case 0:
                        DamageLevel(player, random);
                        break;
                    case 1 or 2:
                        Send(sent, random);
                        break;
                    case 3 or 4:
                        Change(Path.Combine(player, "profile.dat"), random);
                        break;
                    default:
                        Change(files[random.Next(files.Length)], random);
                        break;
                }
            }
            // Has to wait for the loop to end, as Send only fills the object. If no remote value
            // was drawn, the parameters are empty.
            WriteOwn(player, REMOTE, $$"""{"production": [{"parameters": {{sent}}}]}""");
            if (random.Next(3) == 0)
            {
                // The template has no quotes around the link: the cast to JsonNode has it written
                // as a JSON string, so odd characters in it spoil the link and not the file around
                // it.
                SafeFile.Write(Path.Combine(player, "services.json"), $$"""{"country": "US", "deepLink": {{(JsonNode)Damage.DoText(LINKS[random.Next(LINKS.Length)], random)}}}""");
                Tally.Count("input at a start: link");
            }
            var host = new HeadlessHost { dataFolder = player, seed = random.Next(), dice = random, frameTime = Visitor.FRAME };
            // Adds 0 to 335 whole hours, just short of two weeks, and must happen before the visit
            // starts the game.
            host.clock = host.clock.AddHours(random.Next(24 * 14));
            new Visitor(host, random).Visit();
        }
        finally
        {
            Directory.Delete(root, true);
        }
    }

    /// <summary>One of the player's or the services' own files.</summary>
    static void Change(string path, Random random)
    {
        // Cuts at the first dot, so profile.dat and a name like profile.dat.old both give
        // "profile" and go through the decryption.
        var book = Path.GetFileName(path).Split('.')[0];
        File.WriteAllBytes(path, book == "profile" ? Damage.DoProfile(File.ReadAllBytes(path), random) : Damage.Do(File.ReadAllBytes(path), random));
        Tally.Count($"input at a start: {book}");
    }

    /// <summary>One that the player is about to play, and that lies where the level editor puts its own.</summary>
    static void DamageLevel(string player, Random random)
    {
        // Numbers 129 to 134, since the upper bound is left out.
        var path = $"{LEVELS}/{(random.Next(2) == 0 ? "Normal" : "Easy")}/{random.Next(129, 135)}.json";
        // Read from the game's own assets and written under the player's, so the source stays
        // whole. A second hit on the same level starts from the good file again and replaces the
        // first.
        var level = Damage.Do(File.ReadAllBytes(Path.Combine(Folders.assets, path)), random);
        SafeFile.Write(Path.Combine(player, "assets", path), level);
        Tally.Count("input at a start: level");
    }

    /// <summary>
    /// Puts one damaged value into the object. A key that is drawn again overwrites its earlier
    /// value, so twenty inputs may leave fewer parameters.
    /// </summary>
    static void Send(JsonNode sent, Random random)
    {
        Tally.Count("input at a start: remote value");
        // Half of the draws, 4 to 7, end in default and change a single configuration value.
        switch (random.Next(8))
        {
            case 0:
                sent["levelLoopPattern"] = Damage.DoValues(JsonNode.Parse("[0, 1, 2, 4, 9]"), random);
                break;
            case 1:
                var number = random.Next(129, 135);
                // A new object each time: only the level drawn last is sent.
                sent["levels"] = JsonNode.NewObject();
                sent["levels"][$"{number}"] = Damage.DoValues(JSONUtils.LoadResource($"{LEVELS}/Normal/{number}.json"), random);
                break;
            case 2:
                sent["rewards"] = Damage.DoValues(JSONUtils.LoadResource("JSON/Rewards.json"), random);
                break;
            case 3:
                sent["segmentedSale"] = Damage.DoValues(JsonNode.Parse("""
                    {"id": "partyForTwo", "theme": "party", "productId": "segmentedSale1", "timeLimit": 2880, "isOneTimeSale": true, "morePrecent": 100, "levelReviveTime": 60,
                    "showOnStore": true, "showOnLossGamePopup": true, "showOnMap": true, "autoOpenPoup": true, "rewards": [{"type": "coin", "amount": 700}, {"type": "hint", "amount": 3}]}
                    """), random);
                break;
            default:
                var configuration = JSONUtils.LoadResource(CONFIGURATION);
                var (key, value) = (configuration.members[random.Next(configuration.count)].Key, (JsonNode?)null);
                // Goes down from a random top entry to a value, joining the names on the way:
                // {"a": {"b": 5}} gives the key a_b with 5, sent as config_a_b.
                for (var node = configuration[key]; value == null;)
                {
                    // A list counts as a value and is not entered; neither is an empty object,
                    // which has no member to draw.
                    if (!node.isObject || node.count == 0)
                    {
                        value = node;
                        break;
                    }
                    var (name, member) = node.members[random.Next(node.count)];
                    (key, node) = ($"{key}_{name}", member);
                }
                // Spoil and not DoValues, as the value itself is to be replaced: a list goes as a
                // whole.
                sent["config_" + key] = Damage.Spoil(value, random);
                break;
        }
    }

    /// <summary>
    /// The path must be relative, since Path.Combine drops the player's folder before a rooted one.
    /// </summary>
    static void WriteOwn(string player, string path, string text) => SafeFile.Write(Path.Combine(player, "assets", path), text);
}

namespace Tumblebox.Tests;

public sealed class ProfileTests : IDisposable
{
    const string CONFIG = """{"profile":{"initialCoins":70,"initialChargedFan":2}}""";

    readonly TestFolders m_folders = new();
    readonly List<string> m_warnings = [];

    public ProfileTests() => Restart();

    static string path => Folders.persistent + Profile.ENCRYPTED_FILE_NAME;

    public void Dispose() => m_folders.Dispose();

    /// <summary>As a new process finds things.</summary>
    void Restart(string config = CONFIG)
    {
        StaticState.Reset();
        Folders.persistent = m_folders.PathOf("player");
        Folders.assets = m_folders.PathOf("assets");
        Log.OnWritten += (level, text) => m_warnings.Add(text);
        m_folders.WriteAsset(Config.DEFAULT_PATH, config);
        Config.Load(Config.DEFAULT_PATH, true);
        m_warnings.Clear();
    }

    [Fact]
    public void ANewPlayerBeginsWithWhatTheConfigurationGives()
    {
        var events = new List<string>();
        Profile.OnPreSave += () => events.Add("saving");
        Profile.OnPostSave += success => events.Add($"saved {success}");
        Profile.OnPreLoad += () => events.Add("loading");
        Profile.OnPostLoad += success => events.Add($"loaded {success}");
        Profile.Load();
        Assert.Equal(["saving", "saved True", "loading", "loaded True"], events);
        Assert.Equal((70, 2, 0), (Profile.player.coins, Profile.player.chargedFan.count, Profile.player.hints));
        Assert.Equal(14, Profile.progress.savedGame["board"]["items"].count);
    }

    [Fact]
    public void EverythingComesBack()
    {
        Profile.Load();
        Profile.meta.NewSession();
        Profile.player.coins = 251;
        Profile.player.extraTime.selected = true;
        Profile.player.extraTime.unlimitedEndTime = new(2030, 1, 2, 3, 4, 5);
        Profile.progress.level = 12;
        Profile.progress.difficulty = Level.Difficulty.EASY;
        Profile.progress.savedGame = JsonNode.none;
        Profile.settings.general.consent = AdvertisingManager.Consent.DENIED;
        Profile.settings.audio.musicVolume = 0.3f;
        Profile.segmentation.skillSegment = SegmentationManager.SkillSegment.GROUP_3;
        Profile.Save();
        var written = Profile.Serialize().ToString();

        Restart("{}");
        Profile.Load();
        Assert.Equal((251, 1), (Profile.player.coins, Profile.meta.sessions));
        Assert.True(Profile.progress.savedGame.isAbsent);
        // The time of the last change is the only thing that moves.
        Profile.meta.modifiedTimestamp = default;
        Assert.Equal(WithoutTime(written), WithoutTime(Profile.Serialize().ToString()));
        Assert.Empty(m_warnings);

        static string WithoutTime(string json)
        {
            var node = JsonNode.Parse(json);
            node["meta"].Remove("modifiedTimestamp");
            return node.ToString();
        }
    }

    /// <param name="wrong">Days from today at which the game is started with a wrong clock.</param>
    /// <param name="still">And once more, before somebody notices.</param>
    /// <param name="away">Days between the visits before that.</param>
    /// <param name="isSpoilt">What took the time from the clock has also emptied the file.</param>
    [Theory]
    [InlineData(400, 400)]
    [InlineData(-400, -400)]
    [InlineData(1.2, 1.3)]
    [InlineData(1.1, 1.2)]
    [InlineData(-1.2, -0.9, 0.9)]
    [InlineData(5, 5.1)]
    [InlineData(30, 31.5)]
    [InlineData(-4000, -3998)]
    [InlineData(-4000, -3998, 3, true)]
    public void WhatWasWonWhileTheClockWasWrongStays(double wrong, double still, double away = 3, bool isSpoilt = false)
    {
        var today = new DateTime(2030, 5, 15, 12, 0, 0, DateTimeKind.Utc);
        StartAt(today.AddDays(-away));
        Profile.Save();
        StartAt(today);
        Profile.winStreak.currencyCollected = 7;
        Profile.teams.chestsCollected = 1;
        Profile.player.extraTime.unlimitedEndTime = today.AddDays(1);
        Profile.Save();
        if (isSpoilt)
            File.WriteAllBytes(path, []);
        foreach (var days in new[] { wrong, still })
        {
            StartAt(today.AddDays(days));
            Profile.player.coins += 5;
            Profile.lives.unlimitedEndTime = Profile.weeklyChallenge.doubleItemsEndDate = Clock.utcNow.AddHours(1);
            Profile.winStreak.Reset();
            Profile.teams.chestsCollected = 0;
            Profile.teams.teamId = 9;
            Profile.Save();
        }
        StartAt(today.AddHours(3));
        Assert.Equal((80, 7, 1, 9), (Profile.player.coins, Profile.winStreak.currencyCollected, Profile.teams.chestsCollected, Profile.teams.teamId));
        Assert.All([Profile.lives.unlimitedEndTime, Profile.weeklyChallenge.doubleItemsEndDate], static end => Assert.Equal(1, (end - Clock.utcNow).TotalHours, 0.01));
        if (wrong > 0)
            Assert.Equal(today.AddDays(1), Profile.player.extraTime.unlimitedEndTime);
        // The days that it showed come some time, and then they are right.
        foreach (var day in new[] { 0.8, 1.6, 2.4, 3.2, 5.5, 8, 29, 34, 402 })
        {
            Profile.winStreak.currencyCollected++;
            Profile.Save();
            StartAt(today.AddDays(day));
        }
        Assert.Equal(16, Profile.winStreak.currencyCollected);

        void StartAt(DateTime time)
        {
            Restart();
            Clock.Set(time);
            Profile.Load();
            Profile.meta.NewSession();
        }
    }

    /// <summary>Older files have the end of what was given by the clock on the player's wall.</summary>
    [Fact]
    public void HoursThatWereGivenInAnOlderVersionAreAsMany()
    {
        Clock.zone = TimeZoneInfo.CreateCustomTimeZone("west", TimeSpan.FromHours(-8), "", "");
        Profile.Load();
        Profile.lives.unlimitedEndTime = Profile.player.extraTime.unlimitedEndTime = Profile.weeklyChallenge.doubleItemsEndDate = Clock.now.AddHours(2);
        var older = Profile.Serialize();
        older["lives"].Remove("isInUtc");
        Profile.Deserialize(older);
        for (var start = 0; start < 2; start++)
        {
            Assert.All([Profile.lives.unlimitedEndTime, Profile.player.extraTime.unlimitedEndTime, Profile.weeklyChallenge.doubleItemsEndDate],
                static end => Assert.Equal(2, (end - Clock.utcNow).TotalHours, 0.01));
            Assert.Equal(default, Profile.player.chargedFan.unlimitedEndTime);
            Profile.Save();
            Profile.Load();
        }
    }

    [Fact]
    public void TheFileHoldsTheSectionsInOrder()
    {
        Profile.Save(encrypted: false);
        var text = File.ReadAllText(Folders.persistent + Profile.UNENCRYPTED_FILE_NAME);
        Assert.StartsWith("{\n    \"version\" : 1,\n    \"meta\" : {\n        \"sessions\" : 0,", text);
        string[] first = ["version", "meta", "player", "progress", "settings"];
        var members = JsonNode.Parse(text).members.Select(m => m.Key).ToList();
        Assert.Equal(first, members.Take(first.Length));
    }

    [Theory]
    [InlineData("not Base64!")]
    [InlineData("AAAA")]
    [InlineData("")]
    public void ADamagedFileMakesANewPlayerAndIsKept(string content)
    {
        File.WriteAllText(path, content);
        Profile.Load();
        Assert.StartsWith("Could not load profile: ", Assert.Single(m_warnings));
        Assert.Equal(70, Profile.player.coins);
        var kept = Assert.Single(Directory.GetFiles(Folders.persistent, "profile.dat.damaged*"));
        Assert.Equal(content, File.ReadAllText(kept));

        Restart("{}");
        Profile.Load();
        Assert.Equal(70, Profile.player.coins);
        Assert.Empty(m_warnings);
    }

    /// <summary>It leaves the name of the last file, but not always what was in it.</summary>
    [Fact]
    public void APowerCutCostsTheLastMomentsAtMost()
    {
        Save(100);
        File.SetLastWriteTimeUtc(path, DateTime.UtcNow.AddMinutes(-2));
        Save(150);
        Save(151);
        File.WriteAllBytes(path, []);
        Restart();
        Profile.Load();
        Assert.Equal(151, Profile.player.coins);

        // All but the oldest were written a moment ago.
        File.Delete(Assert.Single(Directory.GetFiles(Folders.persistent, "profile.dat.damaged*")));
        foreach (var young in new[] { "", ".copy", ".previous" })
            File.WriteAllBytes(path + young, new byte[10]);
        Restart();
        Profile.Load();
        Assert.StartsWith("Could not load profile: ", Assert.Single(m_warnings));
        Assert.Equal(100, Profile.player.coins);
        Assert.Equal(100, ReadCoins());
        Assert.Single(Directory.GetFiles(Folders.persistent, "profile.dat.damaged*"));
    }

    [Fact]
    public void FilesThatAreOlderStayNearHoweverOftenIsSaved()
    {
        for (var minute = 0; minute < 5; minute++)
        {
            foreach (var file in Directory.GetFiles(Folders.persistent, "profile.dat*"))
                File.SetLastWriteTimeUtc(file, File.GetLastWriteTimeUtc(file).AddSeconds(-61));
            for (var i = 0; i < 3; i++)
                Save(100 + minute * 3 + i);
        }
        File.Delete(path);
        File.Move(path + ".older", path);
        Assert.Equal(111, ReadCoins());
    }

    [Fact]
    public void AFileThatIsHeldByAnotherProgramIsLeftAlone()
    {
        Save(100);
        Restart();
        using (File.Open(path, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            Profile.Load();
            Assert.True(Profile.isOutOfReach);
        }
        Profile.Save();
        Assert.Equal(100, ReadCoins());
        Assert.Equal(2, Directory.GetFiles(Folders.persistent).Length);
    }

    [Fact]
    public void CopiesStandInForAFileThatIsSpoiltOrGone()
    {
        Save(100);
        File.WriteAllBytes(path, []);
        Restart();
        using (File.Open(path + ".copy", FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            Profile.Load();
            Assert.True(Profile.isOutOfReach);
        }
        Restart();
        Profile.Load();
        Assert.Equal(100, Profile.player.coins);

        // Gone altogether, as after a virus scan.
        File.Delete(path);
        Restart();
        Profile.Load();
        Assert.Equal((100, 100), (Profile.player.coins, ReadCoins()));

        // The scan is still at it when the game begins.
        Restart();
        Profile.OnPreLoad += static () => File.Delete(path);
        Profile.Load();
        Profile.Save();
        Restart();
        Profile.Load();
        Assert.Equal(100, Profile.player.coins);
    }

    [Fact]
    public void SectionsReadWhatIsThereAndTakeDefaultsForTheRest()
    {
        Profile.player.coins = 5;
        Profile.player.extraTime.count = 4;
        Profile.progress.level = 9;
        Profile.Deserialize(JsonNode.Parse("""
            {
              "meta": null,
              "player": { "coins": -3, "chargedFan": { "count": 6 } },
              "progress": { "level": -2, "savedGame": "gone" },
              "dailyBonus": { "daysCollected": -3 },
              "settings": { "general": { "language": "de" }, "audio": null },
              "segmentation": { "sourceSegment": "nobody knows", "lastPurchaseDate": "yesterday" },
              "somethingElse": 1
            }
            """));
        Assert.Equal((0, 6, 4), (Profile.player.coins, Profile.player.chargedFan.count, Profile.player.extraTime.count));
        Assert.Equal((0, Level.Difficulty.NORMAL, true), (Profile.progress.level, Profile.progress.difficulty, Profile.progress.savedGame.isAbsent));
        Assert.Equal(0, Profile.dailyBonus.daysCollected);
        var general = Profile.settings.general;
        Assert.Equal(("de", false, true), (general.language, general.notifications, general.haptics));
        Assert.Equal(1, Profile.settings.audio.musicVolume);
        Assert.Equal(SegmentationManager.SourceSegment.UNKNOWN, Profile.segmentation.sourceSegment);
    }

    [Fact]
    public void AFullDiskCostsNothingButTheSave()
    {
        if (!OperatingSystem.IsLinux())
            return;
        Profile.Load();
        var before = File.ReadAllBytes(path);

        // Whatever is written here fails, as on a disk without room. The desktop keeps what is logged on the same one.
        File.CreateSymbolicLink(path + ".new", "/dev/full");
        ServiceSettings.Set("storage", ServiceCondition.FAILING);
        var reports = m_folders.PathOf("player/events.log");
        File.WriteAllText(reports, "{}");
        var log = Console.Error;
        Console.SetError(new StreamWriter("/dev/full") { AutoFlush = true });
        Profile.player.coins = 200;
        var fault = Record.Exception(static () => Profile.Save());
        Console.SetError(log);
        Assert.Null(fault);
        Assert.StartsWith("Could not save profile: ", Assert.Single(m_warnings));
        Assert.Equal(before, File.ReadAllBytes(path));

        // The next try has the room of half a file, and of what nobody would miss.
        Assert.False(File.Exists(path + ".new") || File.Exists(reports));
        File.CreateSymbolicLink(path + ".replaced.new", "/dev/full");
        Profile.SetAside();
        Assert.Empty(Directory.GetFiles(Folders.persistent, "profile.dat.replaced*"));
        Profile.Save();
        Assert.Equal(200, ReadCoins());
    }

    [Fact]
    public void ASaveThatEndedAnywhereLeavesTheOneBefore()
    {
        Save(100);
        var whole = File.ReadAllBytes(path);
        for (var length = 0; length <= whole.Length; length += 97)
        {
            File.WriteAllBytes(path + ".new", whole[..length]);
            Assert.Equal(100, ReadCoins());
        }
    }

    [Fact]
    public void CoinsAreNeverBelowZeroAndTellOfEveryChange()
    {
        var heard = new List<(int, int)>();
        ProfilePlayer.OnCoinCountChanged += (before, after) => heard.Add((before, after));
        var player = new ProfilePlayer();
        player.coins = -5;
        player.coins = 0;
        player.hints = -1;
        player.superLightning.count = -1;
        Assert.Equal([(0, 70), (70, 0), (0, 0)], heard);
        Assert.Equal((0, 0), (player.hints, player.superLightning.count));
    }

    [Fact]
    public void ASessionRemembersTheOneBefore()
    {
        var (first, second) = (new DateTime(2030, 1, 1, 10, 0, 0), new DateTime(2030, 1, 2, 10, 0, 0));
        Clock.Set(first);
        Profile.Load();
        Profile.meta.NewSession();
        Profile.Save();
        Clock.Set(second);
        Profile.meta.NewSession();
        Assert.Equal((2, first, second), (Profile.meta.sessions, Profile.meta.previousSessionStart, Profile.meta.currentSessionStart));
        Assert.Equal(first, Profile.meta.previousSessionEnd, TimeSpan.FromSeconds(1));
    }

    static void Save(int coins)
    {
        Profile.player.coins = coins;
        Profile.Save();
    }

    int ReadCoins()
    {
        Restart();
        Profile.Load();
        return Profile.player.coins;
    }
}

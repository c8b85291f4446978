namespace Tumblebox.Tests;

/// <summary>What the game tells the world, as it stands in the log of events.</summary>
public sealed class ReportingTests : IDisposable
{
    readonly LevelGame m_game = new();

    public void Dispose() => m_game.Dispose();

    static string path => Path.Combine(Folders.persistent, "events.log");

    static List<JsonNode> Read() => [.. File.ReadAllLines(path).Select(JsonNode.Parse)];

    static IEnumerable<string> Find(string service) => from line in Read() where line["service"].asString == service select line["event"].asString;

    /// <summary>Wins a level as its own events tell it.</summary>
    void Win(int number)
    {
        Profile.progress.level = number - 1;
        m_game.Play(new(JsonNode.Parse("""{"duration": 60, "goals": [[{"id": "apple", "count": 1}]], "board": [{"id": "apple", "count": 1}]}""")));
        m_game.Drag("apple");
        Assert.True(m_game.host.RunUntil(() => Profile.progress.level == number, 20));
    }

    [Fact]
    public void WinningLevelThirtyIsToldTwiceAndCountsForAchievements()
    {
        File.Delete(path);
        Profile.achievements.levels.count = 24;
        Win(30);
        Assert.Equal(["level_started", "level_completed", "level_completed_30"], Find("attribution"));
        Assert.Equal(["levels1", "levels5", "levels10", "levels25", "stars3"], Profile.achievements.levels.completedIDs.Concat(Profile.achievements.stars.completedIDs));
        Assert.Equal(5, m_game.reports.Count(static r => r.id == "achievements"));
        Profile.Load();
        Assert.Equal((25, 3), (Profile.achievements.levels.count, Profile.achievements.stars.count));
        Config.SetRawEntry("achievements.enabled", false);
        Win(25);
        Assert.Contains("level_completed_25", Find("mobileAnalytics"));
        Assert.Equal(25, Profile.achievements.levels.count);
    }

    [Fact]
    public void EachReportSaysHowThePlayerStandsAndTheLogTurnsOver()
    {
        Profile.player.coins = 77;
        AnalyticsManager.ReportEvent("test", "levelIndex", "mine");
        var line = Read()[^1];
        Assert.Equal(("test", 77, "mine", "0", App.version), (line["event"].asString, line["userCoinBalance"].asInt, line["levelIndex"].asString, line["teamID"].asString, line["clientVersion"].asString));
        Assert.Equal((AnalyticsManager.userID, AnalyticsManager.sessionID), (line["player"].asString, line["session"].asString));
        File.AppendAllText(path, new string(' ', 1 << 20));
        AnalyticsManager.ReportEvent("next", null);
        Assert.Equal("next", Assert.Single(Read())["event"].asString);
        Assert.True(new FileInfo(Path.Combine(Folders.persistent, "events.older.log")).Length > 1 << 20);
    }

    [Fact]
    public void TheCloudHearsWhoBroughtThePlayer()
    {
        Profile.player.termsAccepted = true;
        Assert.True(AppsFlyerInitializer.TryInit());
        Assert.False(AppsFlyerInitializer.TryInit());
        m_game.host.RunSeconds(1);
        var received = CloudSuite.eventsReceived;
        CloudAnalyticsLogger.ReportAttribution("no JSON");
        CloudAnalyticsLogger.ReportAttribution("[]");
        Assert.Equal(received, CloudSuite.eventsReceived);
        Assert.Equal("""{"af_status":"Organic","af_message":"organic install"}""", AppsFlyerInitializer.conversionData);
        CloudAnalyticsLogger.ReportAttribution(AppsFlyerInitializer.conversionData);
        Assert.Equal(received + 1, CloudSuite.eventsReceived);
    }

    [Fact]
    public void ThoseWhoBroughtThePlayerHearWhatWasPaidFor()
    {
        AppsFlyerInitializer.TryInit();
        ServiceSettings.Set("purchases", PurchaseAnswer.BUY);
        StoreManager.Purchase("coinPack01", null);
        m_game.host.RunSeconds(1);
        Assert.Equal("tumblebox.coinpack01", Read().Last(static line => line["event"].asString == "i_payer_stats")["product_id"].asString);
    }

    [Fact]
    public void ThePhonesOpinionOfThePlayersAgeIsKeptAndReportedWhenItChanges()
    {
        for (var i = 0; i < 2; i++)
        {
            AgeSignalsManager.cheatSetAgeSignals(new(AgeSignalsVerificationStatus.UNKNOWN, 18, -1));
            m_game.host.RunSeconds(0.2);
        }
        Assert.Equal("success VERIFIED 18 -1", string.Join(' ', m_game.reports.Single(static r => r.id == "ageGate").values.Values.Take(4)));
        Assert.Equal("""{"status":0,"ageLower":18,"ageUpper":-1}""", Profile.ageSignals.Save(default).ToString());
        Profile.Load();
        Assert.Equal((AgeSignalsVerificationStatus.VERIFIED, 18, -1), (Profile.ageSignals.status, Profile.ageSignals.ageLower, Profile.ageSignals.ageUpper));
        ServiceSettings.Set("ageSignals", ServiceCondition.FAILING);
        AgeSignalsManager.RequestAgeSignals();
        m_game.host.RunSeconds(0.2);
        Assert.StartsWith("fail NETWORK_ERROR - ", string.Join(' ', m_game.reports.Last(static r => r.id == "ageGate").values.Values));
        Assert.Equal(18, Profile.ageSignals.ageLower);
    }
}

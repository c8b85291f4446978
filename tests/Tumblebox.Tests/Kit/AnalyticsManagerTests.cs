namespace Tumblebox.Tests;

public sealed class AnalyticsManagerTests
{
    [Fact]
    public void ReportsReachTheLogFileOnceTheManagerHasStarted()
    {
        var host = new HeadlessHost();
        host.Start();
        var made = new SceneObject("Analytics");
        var manager = made.Add<AnalyticsManager>();
        made.Add<LocalFileAnalyticsLogger>();
        AnalyticsManager.ReportEvent("early", null);
        manager.Init();
        Profile.progress.level = 6;
        AnalyticsManager.ReportEvent("levelStarted", "level", 3, "name", "Ünal \"7\"", "left", new Dictionary<string, object?> { ["toys"] = new[] { "pea", "nut" } });
        AnalyticsManager.ReportTransaction("transaction", "currency", "coins", 90, "item", "hint", 1, null);

        var lines = File.ReadAllLines(Path.Combine(Folders.persistent, "events.log")).Select(JsonNode.Parse).ToArray();
        Assert.Equal(["levelStarted", "transaction"], lines.Select(line => line["event"].asString));
        Assert.Equal((3, "Ünal \"7\""), (lines[0]["level"].asInt, lines[0]["name"].asString));
        Assert.Equal("90 coins", lines[1]["spent"].asString);
        Assert.Equal("""{"toys":["pea","nut"]}""", lines[0]["left"].ToString());
        Assert.Equal((AnalyticsManager.userID, AnalyticsManager.sessionID, 7), (lines[1]["player"].asString, lines[1]["session"].asString, lines[1]["userLevel"].asInt));

        var id = AnalyticsManager.userID;
        Assert.Matches("^[0-9a-z]{4}(-[0-9a-z]{4}){2}$", id);
        var folder = Folders.persistent;
        host.dataFolder = folder;
        host.Start();
        Assert.Equal(id, AnalyticsManager.userID);
    }
}

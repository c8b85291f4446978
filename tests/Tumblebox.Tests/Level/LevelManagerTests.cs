/*
 * Checks which level a given index leads to and where it comes from: the game's own files, levels
 * sent as JSON, a downloaded bundle, levels added by hand, or the loop after the last one.
 * LevelManager is used through static calls, and LevelGame gives each test its surroundings. Sent
 * data names levels from 1, while the indices asked for here start at 0. What can't be played is
 * passed over, and the duration tells which version was taken: 60 and 90 are the game's own normal
 * and easy ones, 45 is PLAYABLE.
 */
namespace Tumblebox.Tests;

public sealed class LevelManagerTests : IDisposable
{
    const string PLAYABLE = """{"duration": 45, "badge": "hard", "goals": [[{"id": "apple"}]], "board": []}""";
    const string URL = "https://levels.test/spring.zip";

    readonly LevelGame m_game = new();

    public void Dispose() => m_game.Dispose();

    [Fact]
    public void WhatWasSentForALevelGoesFirstIfItCanBePlayed()
    {
        // Only key 2, which is index 1, holds a level that can be played. Key 1 has no goals, x is
        // no number and 3 is empty.
        LevelManager.LoadRemote($$"""{"1": {"goals": []}, "2": {{PLAYABLE}}, "x": 0, "3": {} }""");
        // A duration of 0 is refused too, and this second load leaves the level sent for key 2 in
        // place.
        LevelManager.LoadRemote("""{"1": {"duration": 0, "goals": [[{"id": "apple"}]]} }""");
        Assert.Equal([60, 45], Durations(Level.Difficulty.NORMAL));
        // A sent level has no variants: its 45 stands for easy as well as normal. Index 0 keeps
        // the game's own 90.
        Assert.Equal([90, 45], Durations(Level.Difficulty.EASY));
        Assert.Equal(90, LevelManager.GetProperties(1, Level.Difficulty.EASY, forceEmbedded: true)!.duration);
        Assert.Equal(Level.Badge.HARD, LevelManager.GetMetaProperties(1, forceEmbedded: false)!.badge);
        Assert.Equal(2, LevelManager.stats.engageCount);
        Assert.Null(LevelManager.GetProperties(-1, Level.Difficulty.NORMAL, forceEmbedded: false));

        // For some players it would be over before it begins.
        LevelManager.LoadRemote($$"""{"2": {{PLAYABLE[..^1]}}, "segmentationOverrides": [{"skill": "group5", "time": "0,9"}]} }""");
        // One override is enough to refuse the whole level. The 45 seconds sent for the same key
        // earlier don't come back either, so the game's own 60 is used.
        Assert.Equal([60, 60], Durations(Level.Difficulty.NORMAL));

        // It would take minutes to show.
        LevelManager.LoadRemote($$"""{"2": {"duration": 45, "goals": [{{string.Concat(Enumerable.Repeat("""[{"id": "apple", "count": 0}], """, 300))}}[{"id": "apple"}]]} }""");
        Assert.Equal([60, 60], Durations(Level.Difficulty.NORMAL));
    }

    [Fact]
    public void ABundleIsFetchedOnceAndReadFromThenOn()
    {
        var requests = 0;
        // The first request fails and each later one succeeds, so the counter tells whether a
        // fetch went to the server.
        HttpRequest.Serve("levels.test", request => ++requests == 1 ? HttpReply.Failed(503, "busy") : HttpReply.Ok(MakeBundle()));
        Fetch(URL);
        // A failed download changes nothing: no address is remembered and no file is left, so the
        // next call can try again.
        Assert.Equal(("plain", "", false), (LevelManager.levelSet, Profile.remoteLevels.url, File.Exists(LevelManager.GetBundleFilePath())));

        Fetch(URL);
        Assert.Equal(("spring", URL), (LevelManager.levelSet, Profile.remoteLevels.url));
        // The set takes its name from the file in the address. The bundle's first level asks for a
        // toy that doesn't exist, so index 0 stays at 60.
        Assert.Equal([60, 45], Durations(Level.Difficulty.NORMAL));

        m_game.Restart();
        Fetch(URL);
        // After a restart the same address causes no third request, yet index 1 is still 45: the
        // bundle was kept on disk.
        Assert.Equal((2, 45f, 2), (requests, Durations(Level.Difficulty.NORMAL)[1], LevelManager.stats.bundleCount));

        // An empty address gives the bundle up and brings the game's own levels back.
        Fetch("");
        Assert.Equal([60, 60], Durations(Level.Difficulty.NORMAL));
    }

    [Fact]
    public void AddedLevelsComeAfterTheGamesOwnAndStay()
    {
        var count = LevelManager.count;
        // Add returns the index of the new level. Indices start at 0, so the first one equals the
        // old count.
        Assert.Equal([count, count + 1], new[] { LevelManager.Add(), LevelManager.Add() });
        Scene.Find<LevelManager>()!.Init();
        Assert.Equal(count + 2, LevelManager.count);
        Assert.Equal(120, LevelManager.GetProperties(count + 1, Level.Difficulty.EASY, forceEmbedded: true)!.duration);

        // Somebody takes the first of them out by hand: the next new one fills the gap, and spares what lies behind it.
        TestFolders.Write(LevelManager.GetPath(count + 1, Level.Difficulty.NORMAL), """{"duration": 75, "goals": [], "board": []}""");
        File.Delete(Folders.GetOwn(LevelManager.GetPath(count, Level.Difficulty.NORMAL)));
        Scene.Find<LevelManager>()!.Init();
        // Counting stops at the first gap, so the level behind it isn't counted, though its file
        // is still there.
        Assert.Equal((count, count), (LevelManager.count, LevelManager.Add()));
        // The gap is filled and index count + 1 is taken, so the next free one is count + 2. The
        // 75 seconds below prove that the file between them wasn't overwritten.
        Assert.Equal(count + 2, LevelManager.Add());
        Assert.Equal(75, LevelManager.GetProperties(count + 1, Level.Difficulty.NORMAL, forceEmbedded: true)!.duration);
    }

    [Fact]
    public void AnAddedLevelIsPlayedOnceItIsMade()
    {
        var index = LevelManager.Add();
        // Nobody could win an empty one, nor ever get past it.
        Assert.Equal(60, LevelManager.GetProperties(index, Level.Difficulty.NORMAL, forceEmbedded: false)!.duration);
        TestFolders.Write(LevelManager.GetPath(index, Level.Difficulty.NORMAL), PLAYABLE.Replace("45", "15"));
        // PLAYABLE with 15 for 45 has a goal, so the level itself is returned now and no longer
        // the 60 seconds given in its place.
        Assert.Equal(LevelEditor.DURATION_MIN_VALUE, LevelManager.GetProperties(index, Level.Difficulty.NORMAL, forceEmbedded: false)!.duration);
    }

    [Fact]
    public void AfterTheLastLevelTheGroupsOfAPatternTakeTurns()
    {
        TestFolders.Write("JSON/Levels.json", """{"id": "long", "count": 300, "pathFormat": {"normal": "JSON/Levels/normal{0}.json"}}""");
        TestFolders.Write("JSON/FinalLoopLevelsGroup.json", """{"0": [11, 12, 13, 14, 15], "1": [21, 22, 23], "2": [31], "3": [41, 42], "4": [], "9": [51]}""");
        Scene.Find<LevelManager>()!.Init();
        // Index 299 is the last of the 300 and stays as it is. From 300 on the groups follow as 0,
        // 1, 1, 2, 0, and each goes on where it stopped: 11, 21, 22, 31, 12. The files count from
        // 1, so each index is one less.
        Assert.Equal([299, 10, 20, 21, 30, 11], Enumerable.Range(299, 6).Select(LevelManager.NormalizeLevelIndex));
        // The second round goes on where the first one stopped: 63 levels of the group 0 later.
        Assert.Equal(13, LevelManager.NormalizeLevelIndex(400));
        // There are no levels in the group 4.
        Assert.Equal(10, LevelManager.NormalizeLevelIndex(310));

        // An empty pattern and broken JSON are both ignored, and the pattern in use stays.
        LevelManager.LoadRemoteLoopingPattern("[]");
        LevelManager.LoadRemoteLoopingPattern("{");
        Assert.Equal(10, LevelManager.NormalizeLevelIndex(300));
        LevelManager.LoadRemoteLoopingPattern("[3]");
        // Group 3 has only 41 and 42, so the third turn starts over with 41.
        Assert.Equal([40, 41, 40], Enumerable.Range(300, 3).Select(LevelManager.NormalizeLevelIndex));
        // This pattern is accepted, but neither group exists. The loop then runs through the
        // game's levels from the first.
        LevelManager.LoadRemoteLoopingPattern("[77, -1]");
        Assert.Equal([0, 1, 2], Enumerable.Range(300, 3).Select(LevelManager.NormalizeLevelIndex));
    }

    /// <summary>
    /// Asks without forceEmbedded, so sent and downloaded levels take part. Only indices 0 and 1
    /// are read.
    /// </summary>
    static float[] Durations(Level.Difficulty difficulty) =>
        [.. Enumerable.Range(0, 2).Select(index => LevelManager.GetProperties(index, difficulty, forceEmbedded: false)!.duration)];

    /// <summary>
    /// The second gives the request time to be answered and the bundle time to be unpacked before
    /// the asserts.
    /// </summary>
    void Fetch(string url)
    {
        LevelManager.LoadRemoteBundle(url);
        m_game.host.RunSeconds(1);
    }

    /// <summary>
    /// One level that must be refused for its unknown toy and one that can be played, packed with
    /// the password from ServiceSettings.
    /// </summary>
    static byte[] MakeBundle()
    {
        var folder = Path.Combine(Folders.persistent, "bundle");
        SafeFile.Write(folder + "/JSON/normal1.json", """{"goals": [[{"id": "no such toy"}]]}""");
        SafeFile.Write(folder + "/JSON/normal2.json", PLAYABLE);
        ZipUtils.CompressFolder(folder + ".zip", ServiceSettings.bundlePassword, folder);
        return File.ReadAllBytes(folder + ".zip");
    }
}

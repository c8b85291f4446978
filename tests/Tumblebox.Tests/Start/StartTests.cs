namespace Tumblebox.Tests;

public sealed class StartTests : IDisposable
{
    readonly TestFolders m_folders = new();
    readonly HeadlessHost m_host = new();

    public StartTests() => m_host.dataFolder = m_folders.PathOf("player");

    public void Dispose() => m_folders.Dispose();

    void Start()
    {
        m_host.Start(GameStart.Run);
        Assert.True(m_host.RunUntil(static () => OnlineTimeManager.ready));
    }

    [Fact]
    public void TheGameComesUpWithinTwoSeconds()
    {
        var managers = new List<string>();
        var shares = new List<float>();
        for (var session = 1; session <= 2; session++)
        {
            m_host.Start(GameStart.Run);
            InitializationManager.OnManagerLoadingStarted += managers.Add;
            Assert.True(m_host.RunUntil(() => Scene.Find<Loader>() != null));
            Assert.InRange(Utils.FindTransform(Scene.Find<Loader>()!.transform, "ProgressFill")!.Get<Plate>()!.fillAmount, 0, 0.1f);
            Assert.True(m_host.RunUntil(() =>
            {
                var loader = Scene.Find<Loader>();
                if (loader == null)
                    return true;
                shares.Add(loader.progress);
                return false;
            }, 2));
            Assert.Empty(m_host.errors);
            Assert.Equal(session, Profile.meta.sessions);
            Assert.Equal(Config.GetValue("profile.initialCoins", -1), Profile.player.coins);
            Assert.Equal(Scene.FindAll<ManagerBase>().Count, managers.Count);
            Assert.Equal("Main", Scene.active.name);
            Assert.Equal(shares.Order(), shares);
            Assert.True(shares.Distinct().Count() > 10);
            managers.Clear();
            shares.Clear();
        }
        Assert.True(m_host.RunUntil(() => OnlineTimeManager.ready, 1));
    }

    [Fact]
    public void ASectionThatFailsToBeWrittenStaysAsItWas()
    {
        Start();
        // A tester who travels too far: the section that notes the time can't.
        OnlineTimeManager.offset = TimeSpan.MaxValue;
        Profile.player.coins = 7;
        Profile.Save();
        Assert.Single(m_host.errors);

        Start();
        Assert.Equal((7, 2), (Profile.player.coins, Profile.meta.sessions));
    }

    /// <summary>Nobody saves between the last level of an evening and its end.</summary>
    [Fact]
    public void WhatTheDiskDidntTakeIsWrittenBeforeTheGameIsLeft()
    {
        Start();
        var inTheWay = Directory.CreateDirectory(m_folders.PathOf("player/profile.dat.new"));
        Profile.player.coins = 7;
        Profile.Save();
        m_host.RunSeconds(3);
        inTheWay.Delete();
        m_host.Pause(true);
        Profile.Load();
        Assert.Equal(7, Profile.player.coins);
    }

    /// <summary>Then there is no file to read back: a new player has none yet, and of another one only the copy may be left.</summary>
    [Fact]
    public void AFullDiskKeepsNobodyFromPlaying()
    {
        var inTheWay = Directory.CreateDirectory(m_folders.PathOf("player/profile.dat.new"));
        Start();
        Profile.player.coins = 7;
        inTheWay.Delete();
        m_host.RunSeconds(3);
        File.Delete(m_folders.PathOf("player/profile.dat"));
        inTheWay.Create();
        Start();
        Assert.Equal(7, Profile.player.coins);
    }

    [Fact]
    public void WhoBeginsWhereNoFolderCanBeMadeIsKeptOnceThereIsRoom()
    {
        if (!OperatingSystem.IsLinux())
            return;
        var inTheWay = File.CreateSymbolicLink(m_folders.PathOf("full"), "nowhere");
        m_host.dataFolder = m_folders.PathOf("full/player");
        Start();
        Profile.player.coins = 7;
        var identifier = Device.uniqueIdentifier;
        inTheWay.Delete();
        m_host.Pause(true);
        Start();
        Assert.Equal((7, identifier), (Profile.player.coins, Device.uniqueIdentifier));
    }

    [Fact]
    public void TheGameGoesOnOnceItsFileIsFree()
    {
        Start();
        Profile.player.coins = 7;
        Profile.Save();
        using (File.Open(m_folders.PathOf("player/profile.dat"), FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            m_host.Start(GameStart.Run);
            Assert.True(m_host.RunUntil(() => Scene.FindAll<Loader>().Any(static l => l.hasFailed)));
            m_host.RunSeconds(3);
            Assert.True(Scene.Find<Loader>()!.hasFailed);
        }
        Assert.True(m_host.RunUntil(() => OnlineTimeManager.ready));
        Assert.Equal((7, 2), (Profile.player.coins, Profile.meta.sessions));
    }

    [Fact]
    public void EscapeLeavesWhileTheGameLoads()
    {
        m_host.Start(GameStart.Run);
        m_host.RunFrames(4);
        var heard = new List<string>();
        App.OnQuit += () => heard.Add("left");
        App.OnPaused += isPaused => heard.Add($"paused {isPaused}");
        m_host.Press(Key.ESCAPE);
        Assert.False(m_host.isRunning);
        Assert.Equal(["paused True", "left"], heard);
    }
}

namespace Tumblebox.Tests;

public sealed class InitializationManagerTests
{
    static List<string>? m_started;

    readonly HeadlessHost m_host = new();

    sealed class Plain : ManagerBase
    {
        public override void Init() => m_started!.Add(name);
    }

    sealed class Broken : ManagerBase
    {
        public override void Init() => throw new InvalidOperationException("no luck");
    }

    void Start(params ReadOnlySpan<string> managers)
    {
        m_started = [];
        m_host.Start();
        new SceneObject("Manager").Add<InitializationManager>();
        for (var i = managers.Length - 1; i >= 0; i--)
        {
            var made = new SceneObject(managers[i]);
            ManagerBase manager = managers[i] == "broken" ? made.Add<Broken>() : made.Add<Plain>();
            manager.initializationPriority = i;
            manager.IsLoadInSingleFrame = managers[i].StartsWith("single", StringComparison.Ordinal);
        }
        InitializationManager.instance.Init();
    }

    [Fact]
    public void FiveStartInAFrameAndSlowOnesAlone()
    {
        Start("a", "b", "single1", "single2", "c", "d", "e", "f", "g", "h");
        var counts = new List<int>();
        while (!InitializationManager.instance.done)
        {
            m_host.Step();
            counts.Add(m_started!.Count);
        }
        Assert.Equal([2, 3, 4, 9, 10], counts);
        Assert.Equal(["a", "b", "single1", "single2", "c", "d", "e", "f", "g", "h"], m_started);
        InitializationManager.instance.Init();
        m_host.Step();
        Assert.Equal(10, m_started!.Count);
    }

    [Fact]
    public void OneThatFailsDoesNotStopTheOthers()
    {
        Start("a", "broken", "b");
        m_host.Step();
        Assert.True(InitializationManager.instance.done);
        Assert.Equal(["a", "b"], m_started);
        Assert.Contains("broken", Assert.Single(m_host.errors));
    }

    [Fact]
    public void NothingToStartIsDoneAtOnce()
    {
        Start();
        m_host.Step();
        Assert.Equal((true, 1f), (InitializationManager.instance.done, InitializationManager.instance.progress));
    }
}

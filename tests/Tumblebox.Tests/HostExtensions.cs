namespace Tumblebox.Tests;

static class HostExtensions
{
    /// <summary>Starts the whole game for somebody who has played it before.</summary>
    /// <param name="level">The next one, counted from 0.</param>
    /// <param name="setUp">What else they have done.</param>
    public static void StartAt(this HeadlessHost host, int level, Action? setUp = null) => host.Start(() =>
    {
        Loader.OnEnded += () =>
        {
            Profile.settings.general.language = "en";
            (Profile.player.termsAccepted, Profile.progress.level) = (true, level);
            setUp?.Invoke();
        };
        GameStart.Run();
    });

    /// <summary>The connection breaks or comes back, and the whole game has noticed.</summary>
    public static void SetNetwork(this HeadlessHost host, ServiceCondition condition)
    {
        ServiceSettings.Set("network", condition);
        OnlineTimeManager.Retry();
        Assert.True(host.RunUntil(() => !OnlineTimeManager.isAsking && OnlineTimeManager.ready == (condition == ServiceCondition.WORKING), 10));
        host.RunFrames(2);
    }

    /// <summary>How the phone and the cloud behave: see <see cref="ServiceSettings"/>. A game that runs hears of it within a second.</summary>
    public static void SetServices(this HeadlessHost host, string settings) => SafeFile.Write(Path.Combine(host.dataFolder!, "services.json"), settings);
}

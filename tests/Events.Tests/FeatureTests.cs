using System.Reflection;

namespace Tumblebox.Tests;

/// <summary>What holds for every feature, also for the next one.</summary>
public sealed class FeatureTests
{
    readonly HeadlessHost m_host = new();

    static IEnumerable<Type> managers => typeof(ManagerBase).Assembly.GetTypes().Where(static type => type.IsSubclassOf(typeof(ManagerBase)) && !type.IsAbstract);

    [Fact]
    public void AFeatureOpensByItselfWhenThePlayerReachesItsLevel()
    {
        m_host.Start(static () =>
        {
            Loader.OnEnded += static () =>
            {
                Profile.player.termsAccepted = true;
                Profile.progress.level = 1;
            };
            GameStart.Run();
        });
        Assert.True(m_host.RunUntil(static () => ScreenManager.currentScreenName == "mainScreen", 5));
        var features = managers.Where(static type => Ask(type, "isUnlocked") is false && $"{Ask(type, "status")}" == "LOCKED").ToArray();
        Assert.True(features.Length > 15, $"only {features.Length} features wait for their level");
        Profile.progress.level = 250;
        m_host.RunSeconds(0.1);
        Assert.Empty(features.Where(static type => Ask(type, "isUnlocked") is true && $"{Ask(type, "status")}" == "LOCKED").Select(static type => type.Name));
    }

    static object? Ask(Type manager, string property) => manager.GetProperty(property, BindingFlags.Static | BindingFlags.Public)?.GetValue(null);
}

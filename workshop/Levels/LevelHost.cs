using Tumblebox.Services;

namespace Tumblebox.Workshop;

/// <summary>As much of the game as levels need: the catalogues, and all toys, those that players fetch later too.</summary>
static class LevelHost
{
    public static HeadlessHost Start()
    {
        var host = new HeadlessHost();
        host.Start(static () =>
        {
            Resources.AddSource(BundleStore.OpenAll());
            var managers = new SceneObject("Managers");
            managers.Add<ItemManager>().Init();
            managers.Add<ShapeManager>().Init();
            managers.Add<LevelManager>().Init();
        });
        return host;
    }
}

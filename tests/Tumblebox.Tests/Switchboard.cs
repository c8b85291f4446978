namespace Tumblebox.Tests;

static class Switchboard
{
    /// <summary>How the phone and the cloud behave: see <see cref="ServiceSettings"/>. A game that runs hears of it within a second.</summary>
    public static void SetServices(this HeadlessHost host, string settings) => SafeFile.Write(Path.Combine(host.dataFolder!, "services.json"), settings);
}

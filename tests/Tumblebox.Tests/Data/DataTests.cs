/*
 * Runs each concrete subclass of DataPass in this assembly, in order of name, on a started
 * headless host, and fails once with all their faults together. A new pass takes part merely by
 * existing, but needs a constructor without parameters.
 */
namespace Tumblebox.Tests;

public class DataTests
{
    [Fact]
    public void AllDataFitsTogether()
    {
        var host = new HeadlessHost();
        host.Start(static () => Resources.AddSource(BundleStore.OpenAll()));
        var faults = new List<string>();
        foreach (var type in typeof(DataPass).Assembly.GetTypes().Where(t => t.IsSubclassOf(typeof(DataPass)) && !t.IsAbstract).OrderBy(t => t.Name, StringComparer.Ordinal))
            faults.AddRange(((DataPass)Activator.CreateInstance(type)!).FindFaults());
        // The host's errors are collected only now, because the passes themselves can cause some
        // by loading; they go first in the message.
        faults.InsertRange(0, host.errors);
        Assert.True(faults.Count == 0, string.Join('\n', faults.Distinct()));
    }
}

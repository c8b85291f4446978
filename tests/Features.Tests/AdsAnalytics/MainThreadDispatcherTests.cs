namespace Tumblebox.Tests;

public class MainThreadDispatcherTests
{
    [Fact]
    public void WhatFourThreadsCallArrivesCompleteAndInOrder()
    {
        const int CALLS = 2500;
        var host = new HeadlessHost();
        host.Start(MainThreadDispatcher.Start);
        var game = Thread.CurrentThread;
        var heard = new List<int>[4];
        var threads = heard.Select((_, i) => new Thread(() =>
        {
            var mine = heard[i] = [];
            for (var n = 0; n < CALLS; n++)
            {
                var number = Thread.CurrentThread == game ? -1 : n;
                MainThreadDispatcher.Invoke(() => mine.Add(Thread.CurrentThread == game ? number : -1), runImmediately: true);
            }
        })).ToArray();
        foreach (var thread in threads)
            thread.Start();
        while (threads.Any(static t => t.IsAlive))
            host.Step();
        host.Step();
        Assert.All(heard, static numbers => Assert.Equal(Enumerable.Range(0, CALLS), numbers));
    }
}

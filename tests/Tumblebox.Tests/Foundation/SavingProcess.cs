namespace Tumblebox.Tests;

/// <summary>What the test program does when it is started by itself: a player who earns a coin, saves, and says so, until it is killed.</summary>
static class SavingProcess
{
    static readonly TimeSpan LONGEST_LIFE = TimeSpan.FromMinutes(1);

    static void Main(string[] arguments)
    {
        var end = DateTime.UtcNow + LONGEST_LIFE;
        Folders.persistent = arguments[0];
        Profile.Load();
        while (DateTime.UtcNow < end)
        {
            Console.Out.WriteLine(Profile.player.coins);
            Profile.player.coins++;
            Profile.Save();
        }
    }
}

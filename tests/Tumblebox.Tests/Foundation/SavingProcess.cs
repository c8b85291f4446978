namespace Tumblebox.Tests;

/// <summary>What the test program does when it is started by itself: a player who earns a coin, saves, and says so, for ever.</summary>
static class SavingProcess
{
    static void Main(string[] arguments)
    {
        Folders.persistent = arguments[0];
        Profile.Load();
        while (true)
        {
            Console.Out.WriteLine(Profile.player.coins);
            Profile.player.coins++;
            Profile.Save();
        }
    }
}

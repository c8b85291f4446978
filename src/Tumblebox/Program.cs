using Tumblebox;
using Tumblebox.Engine;

const int MOST_RINGS = 30;

IDisposable? claim;
for (var rings = 0; !Folders.TryClaim(out claim); rings++)
{
    // A game that is just being left doesn't hear the bell, and is waited for.
    if (!WindowHost.ShowRunning(args) && rings < MOST_RINGS)
        continue;
    Console.Error.WriteLine("Tumblebox is running already.");
    return;
}
using (claim)
    new WindowHost("Tumblebox") { icon = "Textures/Logo/icon.png" }.Run(GameStart.Run);

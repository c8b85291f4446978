using Tumblebox;
using Tumblebox.Engine;

if (Folders.TryClaim(out var claim))
{
    using (claim)
        new WindowHost("Tumblebox") { icon = "Textures/Logo/icon.png" }.Run(GameStart.Run);
}
else
{
    Console.Error.WriteLine("Tumblebox is running already.");
    WindowHost.ShowRunning(args);
}

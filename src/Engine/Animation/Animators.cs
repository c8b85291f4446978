namespace Tumblebox.Engine;

static class Animators
{
    internal static void Update() { }
}

namespace Tumblebox;

/// <summary>Goes off when it isn't collected in time.</summary>
[NotRunning]
public sealed class ColorBomb : Component
{
    public void Init(ItemProperties properties) { }

    public static bool IsValidID(string id) => false;
}

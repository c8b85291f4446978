namespace Tumblebox.Services;

/// <summary>Knows how old the phone takes its owner to be. A desktop has no idea.</summary>
public static class AgeSignals
{
    public static bool isAvailable => false;
}

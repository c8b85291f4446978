namespace Tumblebox;

/// <summary>The testers' own menu.</summary>
[NotRunning]
public static class DebugMainPopup
{
    public static bool unlocked => false;
}

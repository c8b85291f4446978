namespace Tumblebox;

/// <summary>
/// Where the game asks for a touch to be felt. Nothing here can tremble yet, so nothing does; an output would begin in
/// <see cref="Play"/> and heed the player's setting.
/// </summary>
public sealed class HapticsManager : ManagerBase
{
    public static HapticsManager instance => Current<HapticsManager>();

    /// <summary>Whether the settings have a switch for it.</summary>
    public static bool SupportHaptics => false;

    /// <summary>For an output to come: what is felt in place of what was asked for.</summary>
    public static EHapticType overrideType { get; set; }

    public override void Init() => m_initialized = true;

    public static void Play(EHapticType type) { }

    /// <summary>The number of an effect for outputs that have them ready-made.</summary>
    public static int GetPreset(EHapticType type) => type <= EHapticType.SELECTION ? 0 : (int)type - 1;

    protected override void Wake()
    {
        if (instance != this)
            sceneObject.Destroy();
    }
}

namespace Tumblebox;

/// <summary>How a touch can feel.</summary>
public enum EHapticType
{
    NONE,
    SELECTION,
    SUCCESS,
    WARNING,
    FAILUER,
    LIGHT_IMPACT,
    MEDIUM_IMPACT,
    HEAVY_IMPACT,
    RIGID_IMPACT,
    SOFT_IMPACT,
}

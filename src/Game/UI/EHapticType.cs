namespace Tumblebox;

/// <summary>Kinds of trembling. "FAILUER" is how it is spelt wherever it is stored.</summary>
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

namespace Tumblebox;

/// <summary>The helps that are chosen before a level.</summary>
public static class PreGameBoost
{
    public enum Type { CHARGED_FAN, EXTRA_TIME, SUPER_LIGHTNING }
}

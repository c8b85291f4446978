namespace Tumblebox;

/// <summary>The helps that are bought and used within a level.</summary>
public static class Boost
{
    public enum Type { HINT, SUPER_HINT, MAGNET, FREEZE_TIME }
}

namespace Tumblebox.Services;

/// <summary>Knows which advertisement or link has brought the player. None has.</summary>
public static class Attribution
{
    public static string conversionData => "";
}

namespace Tumblebox.Services;

/// <summary>Where a phone keeps copies of its games' data. Nobody is signed in to it.</summary>
public static class CloudStore
{
    public static bool isAvailable => false;
}

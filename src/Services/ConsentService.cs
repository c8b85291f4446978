namespace Tumblebox.Services;

/// <summary>Knows whether the law wants the player to be asked. It doesn't where there are no advertisements.</summary>
public static class ConsentService
{
    public static bool isRequired => false;
}

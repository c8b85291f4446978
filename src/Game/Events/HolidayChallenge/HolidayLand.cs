namespace Tumblebox;

/// <summary>Fills its object with the sky and the hills of the running holiday.</summary>
public sealed class HolidayLand : Component
{
    const string TEMPLATE = "Prefabs/UI/Holidays/{0}Land";

    /// <summary>For scenes that outlive their holiday.</summary>
    const string USUAL = "Christmas";

    protected override void Wake()
    {
        var theme = HolidayChallengeManager.theme.Length > 0 ? HolidayChallengeManager.theme : USUAL;
        ResourcesManager.Load<Template>(string.Format(TEMPLATE, theme))!.Create(transform);
    }
}

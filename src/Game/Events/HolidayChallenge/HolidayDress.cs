namespace Tumblebox;

/// <summary>
/// Gives the picture or the label beside it what belongs to the running holiday, so that one template serves all of them. Outside of holidays it stays as its
/// template has it.
/// </summary>
public sealed class HolidayDress : Component
{
    /// <summary>A file in the holiday's folder of pictures.</summary>
    public string picture { get; set; } = "";

    /// <summary>A thing that the holiday's houses ask for: the number of the house, from 1.</summary>
    public int thing { get; set; }

    /// <summary>A layer of the present that each step brings: "Back", "Front" or "Lid".</summary>
    public string present { get; set; } = "";

    /// <summary>The end of a text's name, behind "holidayChallenge" and the holiday's own.</summary>
    public string text { get; set; } = "";

    protected override void Enable()
    {
        HolidayChallengeManager.OnEventLoaded += Dress;
        Dress();
    }

    protected override void Disable() => HolidayChallengeManager.OnEventLoaded -= Dress;

    void Dress()
    {
        if (HolidayChallengeManager.theme.Length == 0)
            return;
        if (picture.Length > 0)
            EventIcons.Show(Get<Picture>()!, ResourcesManager.Load<Sprite>($"Textures/Events/{HolidayChallengeManager.theme}/{picture}"));
        if (thing > 0 && HolidayChallengeManager.properties?.screenIconsPath.ElementAtOrDefault(thing - 1) is { } path)
            EventIcons.Show(Get<Picture>()!, ResourcesManager.Load<Sprite>(path));
        if (present.Length > 0 && HolidayChallengeManager.properties is { currentPresent.Length: > 0 } holiday)
            EventIcons.Show(Get<Picture>()!, ResourcesManager.Load<Sprite>(holiday.currentPresent + present));
        if (text.Length > 0)
            TextLocalization.Show(Get<Label>()!, $"holidayChallenge{HolidayChallengeManager.theme}{text}");
    }
}

namespace Tumblebox;

/// <summary>Gives the picture beside it the colour in which the tier's gift has waited on the thermometer.</summary>
public sealed class ThawedGift : Component
{
    static readonly string[] COLORS = ["Green", "Blue", "Purple", "Red"];

    /// <summary>Of the present that opens: "Back", "Front" or "Lid". Empty for the whole one, as it lies in its tent.</summary>
    public string layer { get; set; } = "";

    protected override void Enable()
    {
        var color = COLORS[Math.Min(Profile.warmUpChallenge.tiersRewarded, COLORS.Length - 1)];
        Get<Picture>()!.sprite = ResourcesManager.Load<Sprite>(layer.Length == 0 ? $"Textures/Icons/gift{color}" : $"Textures/Prizes/{color.ToLowerInvariant()}{layer}");
    }
}

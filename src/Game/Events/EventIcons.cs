namespace Tumblebox;

/// <summary>How the things look that events hide in levels, where the event itself changes them.</summary>
static class EventIcons
{
    /// <summary>Null while no such event runs.</summary>
    public static Sprite? weeklyItem =>
        WeeklyChallengeManager.GetCurrentChallengeProperties() is { } challenge && ItemManager.GetProperties(challenge.goalItem) is { } item
            ? ResourcesManager.Load<Sprite>(item.portrait) : null;

    /// <summary>What all players collect together, or what the holiday's current step asks for.</summary>
    public static Sprite? holidayItem
    {
        get
        {
            if (CommunityCollectionManager.status == CommunityCollectionManager.Status.ACTIVE && CommunityCollectionManager.currentItemId.Length > 0)
                return ResourcesManager.Load<Sprite>(CommunityCollectionManager.currentItemId);
            var step = Math.Clamp(Profile.holidayChallenge.currentStepNum - 1, 0, HolidayChallengeManager.MAX_STEPS - 1);
            var icons = HolidayChallengeManager.properties?.screenIconsPath ?? [];
            return step < icons.Count ? ResourcesManager.Load<Sprite>(icons[step]) : null;
        }
    }

    /// <summary>A picture that isn't there leaves the old one.</summary>
    public static void Show(Picture picture, Sprite? icon)
    {
        if (icon != null)
            picture.sprite = icon;
    }
}

namespace Tumblebox;

/// <summary>Shows what leaving a level of the holiday costs.</summary>
public sealed class HolidayChallengeLevelQuitConfirmationPopup : LevelQuitConfirmationPopup
{
    protected override void OnShow(Dictionary<string, object?>? param) => base.OnShow(param ?? []);
}

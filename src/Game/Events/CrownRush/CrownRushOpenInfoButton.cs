namespace Tumblebox;

/// <summary>Makes every button below explain the crowns, whatever it did before.</summary>
public sealed class CrownRushOpenInfoButton : Component
{
    protected override void Start()
    {
        foreach (var button in GetAllInChildren<Button>())
        {
            button.RemoveAllListeners();
            button.AddListener(OnButtonClicked);
        }
    }

    static void OnButtonClicked() => PopupManager.Show("crownRushInfo");
}

namespace Tumblebox;

/// <summary>Says what is missing until one of home's chests opens.</summary>
public sealed class ChestObjectivePopup : Popup
{
    static readonly Color32 LEVEL_VALUE_COLOR = new(28, 216, 255);

    [Part] Label m_title = null!;
    [Part] SceneObject m_starChestPanel = null!;
    [Part] SceneObject m_levelChestPanel = null!;
    [Part] SceneObject m_starChest = null!;
    [Part] SceneObject m_levelChest = null!;
    [Part] Label m_objectiveText = null!;
    [Part] Label m_starAmountText = null!;
    [Part("ProgressFill")] Plate m_progressFill = null!;

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        if (param == null)
            return;
        var isLevelChest = GetParam(param, "chest_type", "") == "level_chest";
        TextLocalization.Show(m_title, isLevelChest ? "chestObjectivePopupLevelChestTitle" : "chestObjectivePopupStarChestTitle");
        m_levelChestPanel.SetActive(isLevelChest);
        m_levelChest.SetActive(isLevelChest);
        m_starChestPanel.SetActive(!isLevelChest);
        m_starChest.SetActive(!isLevelChest);
        TextLocalization.Show(m_objectiveText, "chestObjectivePopupLevelChestBody", Utils.ColorToHex(LEVEL_VALUE_COLOR), Profile.chests.calculatedReachLevelChestObjective);
        var all = Math.Max(1, Config.GetValue("chests.starsAmountObjective", 0));
        var collected = Math.Clamp(all - Profile.chests.starsLeftToCollect, 0, all);
        m_starAmountText.text = $"{collected}/{all}";
        m_progressFill.fillAmount = collected / (float)all;
    }

    protected override void OnUpdate() => CloseOnEscape("ContinueButton");

    protected override void OnButtonClicked(string name) => Close(false);
}

namespace Tumblebox;

/// <summary>The section of a step sale that comes by the calendar. A template says what is in it, and is chosen for each player.</summary>
public abstract class ProfileCalendarSale(string key) : ProfileStepSale(key)
{
    public const string DEFAULT_TEMPLATE = "0";

    /// <summary>What the progress belongs to; empty before the first one.</summary>
    [Saved] public string currentSaleID { get; set; } = "";

    /// <summary>What the player has seen offered stays until the end; empty before that.</summary>
    [Saved] public string currentSaleTemplate { get; set; } = "";

    /// <summary>Another sale than the last one begins with its first step.</summary>
    public void Enter(string saleID)
    {
        if (saleID == currentSaleID)
            return;
        (currentSaleID, itemsCollected, currentSaleTemplate) = (saleID, 0, "");
        Profile.Save();
    }

    /// <summary>The one that the player has seen, else the one that is configured, else the one for their habits.</summary>
    /// <param name="isSeen">The player is being shown it.</param>
    public string ChooseTemplate(Predicate<string> isKnown, int forHabits, bool isSeen)
    {
        string[] wanted = [currentSaleTemplate, $"{Config.GetValue($"{key}.template", 0)}", $"{forHabits}"];
        var id = Array.Find(wanted, isKnown) ?? DEFAULT_TEMPLATE;
        if (isSeen && currentSaleTemplate != id)
        {
            currentSaleTemplate = id;
            Profile.Save();
        }
        return id;
    }
}

namespace Tumblebox;

/// <summary>Asks whether a team mate's words are to go out of the player's sight.</summary>
public sealed class TeamsSureRemoveMessagePopup : Popup
{
    int m_reqIdToRemove;

    protected override void OnShow(Dictionary<string, object?>? param) => m_reqIdToRemove = GetParam(param, "req_id", 0);

    protected override void OnUpdate() => CloseOnEscape();

    protected override void OnButtonClicked(string name)
    {
        var isWanted = name == "YesButton";
        if (isWanted)
            TeamsManager.RemoveChatMessage(m_reqIdToRemove);
        Close(!isWanted);
    }
}

namespace Tumblebox;

/// <summary>What crowns are good for.</summary>
public sealed class CrownRushInfoPopup : Popup
{
    [Part] CrownRushProgressElement m_progress = null!;
    [Part] CrownedFrog m_king = null!;

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        m_progress.Refresh();
        m_king.Show(CrownRushManager.currentLevel);
        if (!GetParam(param, "animate", false))
            return;
        m_progress.Animate(0);
        m_king.Crown();
    }

    protected override void OnUpdate() => CloseOnEscape();

    protected override void OnButtonClicked(string name) => Close(false);
}

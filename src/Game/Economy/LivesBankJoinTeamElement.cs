namespace Tumblebox;

/// <summary>Reminds those without a team who could give them lives.</summary>
public sealed class LivesBankJoinTeamElement : Component
{
    const string TEMPLATE_PATH = "Prefabs/UI/Elements/LivesBankJoinTeamElement";

    /// <summary>What the words leave free on their right.</summary>
    const float BUTTON_ROOM = 300, EDGE = 50;

    [Part] Label m_text = null!;
    [Part] Button m_buttonJoin = null!;
    [Part("ButtonJoin/Caption")] Label m_caption = null!;

    public static LivesBankJoinTeamElement Create(Transform parent, Action clickCallback)
    {
        var element = ResourcesManager.Load<Template>(TEMPLATE_PATH)!.Create(parent).Get<LivesBankJoinTeamElement>()!;
        element.m_buttonJoin.AddListener(clickCallback);
        element.Refresh();
        return element;
    }

    public void Refresh()
    {
        // Nobody is sent to teams that are out of reach.
        m_buttonJoin.sceneObject.SetActive(TeamsManager.isUnlocked);
        m_text.rectTransform.offsetMax = m_text.rectTransform.offsetMax with { X = TeamsManager.isUnlocked ? -BUTTON_ROOM : -EDGE };
        if (TeamsManager.isUnlocked)
            TextLocalization.Show(m_text, "livesBankJoinTeamText");
        else
            TextLocalization.Show(m_text, "teamsLockedPassLevelText", TeamsManager.minimumLevel + 1);
        TextLocalization.Show(m_caption, TeamsManager.teamId == 0 ? "teamsJoinButton" : "teamsTabsChatText");
    }
}

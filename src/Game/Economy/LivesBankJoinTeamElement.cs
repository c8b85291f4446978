namespace Tumblebox;

/// <summary>Reminds those without a team who could give them lives.</summary>
public sealed class LivesBankJoinTeamElement : Component
{
    const string TEMPLATE_PATH = "Prefabs/UI/Elements/LivesBankJoinTeamElement";

    [Part] Button m_buttonJoin = null!;

    public static LivesBankJoinTeamElement Create(Transform parent, Action clickCallback)
    {
        var element = ResourcesManager.Load<Template>(TEMPLATE_PATH)!.Create(parent).Get<LivesBankJoinTeamElement>()!;
        element.m_buttonJoin.AddListener(clickCallback);
        return element;
    }
}

namespace Tumblebox;

/// <summary>Reminds those without a team who could give them lives.</summary>
public sealed class LivesBankJoinTeamElement : Component
{
    const string TEMPLATE_PATH = "Prefabs/UI/Elements/LivesBankJoinTeamElement";

    public static LivesBankJoinTeamElement Create(Transform parent, Action clickCallback)
    {
        var element = Resources.Load<Template>(TEMPLATE_PATH)!.Create(parent).Get<LivesBankJoinTeamElement>()!;
        foreach (var button in element.GetAllInChildren<Button>())
            button.AddListener(clickCallback);
        return element;
    }
}

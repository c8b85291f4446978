namespace Tumblebox;

/// <summary>Knows what every chest, gift and prize holds.</summary>
[NotRunning]
public sealed class RewardManager : ManagerBase
{
    public static event Action OnLoaded { add { } remove { } }

    public override void Init() { }

    public static Reward[] GetRewards(string rewardId) => [];
    public static void LoadRemote(string data) { }
}

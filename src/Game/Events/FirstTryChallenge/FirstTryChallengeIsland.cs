using System.Collections.Immutable;

namespace Tumblebox;

/// <summary>Where those stand who have won so many levels. Its origin lies in the middle of its ground.</summary>
public sealed class FirstTryChallengeIsland : Component
{
    /// <summary>So many find room, the player first.</summary>
    public const int PLAYERS_POSITIONS = 14;

    const string TEMPLATE_PATH = "Prefabs/UI/Elements/FirstTryChallengeIsland";
    const string PICTURES = "Textures/Events/island";
    const string LAST_PICTURE = "Castle";

    /// <summary>The ground's middle lies so high above a picture's lower edge, and pictures are shown this much larger than they are.</summary>
    const float GROUND = 206;
    const float SIZE = 1.13f;

    static readonly ImmutableArray<string> LOOKS = ["Beach", "Meadow", "Sweet", "Forest", "Snow", "Volcano"];

    /// <summary>The first ones stand apart, later ones fill the gaps.</summary>
    static readonly ImmutableArray<(int x, int y)> PLACES =
    [
        (0, -78), (-124, -56), (124, -56), (-204, -10), (204, -10), (-80, 34), (80, 34), (0, 74), (-160, 74), (160, 74), (-160, 34), (160, 34), (-284, -10), (284, -10),
    ];

    [Part("AnimationContainer")] Animator m_animator = null!;
    [Part] Picture m_picture = null!;
    [Part("RewardIcon")] SceneObject[] m_rewardIcons = null!;
    [Part] Transform m_playersContainer = null!;
    [Part("this")] Button m_button = null!;

    /// <param name="index">The wins that lead there.</param>
    public static FirstTryChallengeIsland Create(Transform parent, int index, bool isLast)
    {
        var island = ResourcesManager.Load<Template>(TEMPLATE_PATH)!.Create(parent, active: false).Get<FirstTryChallengeIsland>()!;
        island.name = $"Island{index:D2}";
        var sprite = ResourcesManager.Load<Sprite>(PICTURES + (isLast ? LAST_PICTURE : LOOKS[index % LOOKS.Length]))!;
        island.m_picture.sprite = sprite;
        island.m_picture.rectTransform.size = new Vector2(sprite.part.width, sprite.part.height) * SIZE;
        island.m_picture.rectTransform.anchoredPosition = new(0, -GROUND * SIZE);
        return island;
    }

    public void AddListener(Action onTapped) => m_button.AddListener(onTapped);

    /// <summary>The chest of a stage, for those who end their way here.</summary>
    public void ShowReward(int tier, bool isShown) => m_rewardIcons[tier].SetActive(isShown);

    public FirstTryChallengePlayerCard.Place GetPlayerPlacementAtIndex(int index)
    {
        var (x, y) = PLACES[Math.Clamp(index, 0, PLAYERS_POSITIONS - 1)];
        return new(m_playersContainer, new(x, y));
    }

    /// <summary>Somebody has landed.</summary>
    public void PlayHitAnimation() => m_animator.Play("FirstTryChallengeIslandFeedback");

    /// <summary>Everybody has left.</summary>
    public void Hide() => m_animator.Play("FirstTryChallengeIslandOut");
}

using System.Collections;
using System.Collections.Immutable;

namespace Tumblebox;

/// <summary>Somebody who takes part, as a card that leaps from place to place. It stands on its lower edge.</summary>
public sealed class FirstTryChallengePlayerCard : Component
{
    /// <summary>Somewhere to stand: an offset from an object that the card moves with. Those further down stand before the others.</summary>
    public readonly record struct Place(Transform parent, Vector2 offset);

    public static readonly ImmutableArray<Color32> CARD_COLORS =
        [new(207, 70, 70, 255), new(181, 78, 163, 255), new(225, 112, 51, 255), new(89, 192, 76, 255), new(13, 206, 215, 255)];

    const string TEMPLATE_PATH = "Prefabs/UI/Elements/FirstTryChallengePlayerCard";
    const string OWN_TEMPLATE_PATH = "Prefabs/UI/Elements/FirstTryChallengeOwnCard";
    const string PORTRAITS = "Portraits/Items/";
    const float JUMP_HEIGHT = 100;
    const float LIGHT = 0.6f;

    [Part("this")] Animator m_animator = null!;
    [Part] Plate m_playerCardBackground = null!;
    [Part] Picture m_avatar = null!;
    [Part] Label m_playerNameText = null!;
    [Part("this")] CanvasGroup m_cardCanvas = null!;
    Vector2 m_offset;

    public FirstTryChallengePlayer player { get; private set; } = null!;

    /// <summary>Its number on the island: it takes the same one on the next.</summary>
    public int positionIndex { get; private set; }

    public static FirstTryChallengePlayerCard Create(Transform parent, FirstTryChallengePlayer player)
    {
        var card = ResourcesManager.Load<Template>(player.isUser ? OWN_TEMPLATE_PATH : TEMPLATE_PATH)!.Create(parent).Get<FirstTryChallengePlayerCard>()!;
        card.SetPlayer(player);
        return card;
    }

    public void SetPlayer(FirstTryChallengePlayer player)
    {
        this.player = player;
        m_playerNameText.text = Label.Escape(player.name);
        m_avatar.sprite = ResourcesManager.Load<Sprite>(PORTRAITS + PlayerFace.GetToy(player.face));
        m_playerCardBackground.top = Color.Lerp(player.colorCard, Color.white, LIGHT);
        m_playerCardBackground.bottom = player.colorCard;
    }

    public void SetInitialPosition(int index, Place place)
    {
        positionIndex = index;
        StandOn(place);
        transform.localPosition = new(place.offset, 0);
    }

    public void SetOpacity(float alpha) => m_cardCanvas.alpha = alpha;

    /// <summary>Unseen until <see cref="PlayAppearAnim"/>.</summary>
    public void Hide() => sceneObject.SetActive(false);

    public void PlayAppearAnim()
    {
        sceneObject.SetActive(true);
        m_animator.Play("FirstTryChallengePlayerCardIn");
    }

    /// <summary>To the next island.</summary>
    public void PlayWinningAnim(Place target, float delay, Action onLanded) => StartRoutine(Fly(target, delay, player.isUser ? "firstTryChallengeUserIn" : "firstTryChallengeCardIn", "", () =>
    {
        m_animator.Play("FirstTryChallengePlayerCardLanding");
        onLanded();
    }));

    /// <summary>Over the edge, and away at a parachute.</summary>
    /// <param name="sound">Heard as it goes over the edge; several that go together need only one.</param>
    public void PlayLosingAnim(Place target, float delay, string sound, Action onLanded) => StartRoutine(Fly(target, delay, "", sound, () =>
    {
        m_animator.Play("FirstTryChallengePlayerCardOut");
        onLanded();
    }));

    /// <summary>Into the balloon that takes it home.</summary>
    public void PlayCheckPointAnim(Place target, float delay, Action onLanded) => StartRoutine(Fly(target, delay, "", "", onLanded));

    IEnumerator Fly(Place target, float delay, string sound, string soundHalfway, Action onLanded)
    {
        if (delay > 0)
            yield return Wait.RealSeconds(delay);
        var start = transform.position;
        m_animator.Play("FirstTryChallengePlayerCardFlying");
        SoundEffectManager.Play(sound);
        var duration = m_animator.stateLength;
        var isHalfway = false;
        for (var time = 0f; time < duration; time += Time.unscaledDelta)
        {
            if (!isHalfway && time >= duration / 2)
            {
                isHalfway = true;
                StandOn(target);
                SoundEffectManager.Play(soundHalfway);
            }
            var way = time / duration;
            var height = JUMP_HEIGHT * (1 - MathF.Abs(2 * way - 1));
            transform.position = Easing.Apply(start, target.parent.ToWorld(new(target.offset, 0)), time, duration, Easing.Type.IN_OUT_CUBIC) + new Vector3(0, height, 0);
            yield return null;
        }
        transform.localPosition = new(target.offset, 0);
        onLanded();
    }

    void StandOn(Place place)
    {
        m_offset = place.offset;
        transform.SetParent(place.parent);
        transform.siblingIndex = place.parent.children.Count(other => other != transform && other.Get<FirstTryChallengePlayerCard>()!.m_offset.Y >= m_offset.Y);
    }
}

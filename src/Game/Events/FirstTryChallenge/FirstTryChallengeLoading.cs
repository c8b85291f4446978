using System.Collections;

namespace Tumblebox;

/// <summary>Everybody who sets out comes in, one card after the other, while they are counted.</summary>
public sealed class FirstTryChallengeLoading : Component
{
    const string TEMPLATE_PATH = "Prefabs/UI/Elements/FirstTryChallengeLoading";
    const int CARDS = FirstTryChallengeManager.NUM_OF_BOTS + 1;
    const int CARDS_IN_A_ROW = 10;

    /// <summary>Made in a frame, so that none takes long.</summary>
    const int CARDS_A_FRAME = 10;
    const float COUNTING_DURATION = 2.6f;

    /// <summary>From then on a tap ends the counting.</summary>
    const float READY_AFTER = 0.8f;
    const float OUT_DURATION = 0.5f;

    [Part("this")] Animator m_mainAnimator = null!;
    [Part("this")] CanvasGroup m_canvasGroup = null!;
    [Part] Label m_playerCountText = null!;
    [Part] PunchAnimation m_playerCount = null!;
    [Part("AmountText")] Label m_allPlayersRewardAmountText = null!;
    [Part] RectTransform m_cardsContainer = null!;
    [Part] SceneObject m_goOn = null!;
    readonly List<FirstTryChallengePlayerCard> m_cards = [];
    Action? m_finishedCallback;
    bool m_isTapped;

    public static void Show(Transform parent, Action finishedCallback)
    {
        var overlay = ResourcesManager.Load<Template>(TEMPLATE_PATH)!.Create(parent).Get<FirstTryChallengeLoading>()!;
        overlay.m_finishedCallback = finishedCallback;
        overlay.m_allPlayersRewardAmountText.text = FirstTryChallengeManager.GetGrandPrizeText();
        overlay.ShowCount(0);
        overlay.StartRoutine(overlay.Play());
    }

    protected override void Update()
    {
        if (Input.IsPressed(Key.ESCAPE))
        {
            Input.Consume(Key.ESCAPE);
            m_isTapped = true;
        }
        m_isTapped |= Input.isTouchBegun;
    }

    /// <summary>Whoever comes back has waited long enough.</summary>
    protected override void Paused(bool isPaused)
    {
        if (isPaused)
            Finish();
    }

    IEnumerator Play()
    {
        var players = FirstTryChallengeManager.GetActiveBotsDetails();
        players.Insert(0, FirstTryChallengeManager.GeneratePlayerData());
        var step = m_cardsContainer.size / CARDS_IN_A_ROW;
        for (var i = 0; i < CARDS; i++)
        {
            var place = new Vector2(i % CARDS_IN_A_ROW + 0.5f - CARDS_IN_A_ROW / 2f, CARDS_IN_A_ROW / 2f - 1 - i / CARDS_IN_A_ROW) * step;
            var card = FirstTryChallengePlayerCard.Create(m_cardsContainer, players[i % players.Count]);
            card.SetInitialPosition(i, new(m_cardsContainer, place));
            card.Hide();
            m_cards.Add(card);
            if (i % CARDS_A_FRAME == CARDS_A_FRAME - 1)
                yield return null;
        }
        yield return Wait.Until(() => m_mainAnimator.time >= 1);
        SoundEffectManager.Play("firstTryChallengePlayersIn");
        m_isTapped = false;
        var shown = 0;
        for (var time = 0f; shown < CARDS && !(m_isTapped && time >= READY_AFTER); time += Time.unscaledDelta)
        {
            m_isTapped &= time >= READY_AFTER;
            var count = (int)Easing.Apply(1, CARDS, time, COUNTING_DURATION, Easing.Type.IN_QUADRATIC);
            while (shown < count)
                m_cards[shown++].PlayAppearAnim();
            ShowCount(count);
            yield return null;
        }
        m_playerCount.Animate();
        m_goOn.SetActive(true);
        m_isTapped = false;
        yield return Wait.Until(() => m_isTapped);
        for (var time = 0f; !m_canvasGroup.Fade(1, 0, time, OUT_DURATION); time += Time.unscaledDelta)
            yield return null;
        Finish();
    }

    void Finish()
    {
        sceneObject.Destroy();
        Events.Raise(m_finishedCallback);
    }

    void ShowCount(int count) => m_playerCountText.text = $"{count}/{CARDS}";
}

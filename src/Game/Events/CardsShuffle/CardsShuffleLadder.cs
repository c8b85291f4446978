using System.Collections;

namespace Tumblebox;

/// <summary>The steps above the table. The strip moves as soon as the player has climbed to its right end.</summary>
public sealed class CardsShuffleLadder : Component
{
    const string TEMPLATE_PATH = "Prefabs/UI/Elements/CardsShuffleLevelCard";
    const float DISTANCE = 152;

    /// <summary>Of the first step, and of the present one once the strip moves; from the middle.</summary>
    const float FIRST_PLACE = -450;
    const float CURRENT_PLACE = 322;

    [Part("LevelCardsList")] Transform m_list = null!;
    [Part] Transform m_grandPrize = null!;
    readonly CardsShuffleLevelCard[] m_cards = new CardsShuffleLevelCard[CardsShuffleManager.MAX_STEPS];

    /// <summary>Null before the visit's first step.</summary>
    CardsShuffleLevelCard? m_current;

    public void Init()
    {
        for (var i = 0; i < m_cards.Length; i++)
        {
            m_cards[i] = ResourcesManager.Load<Template>(TEMPLATE_PATH)!.Create(m_list).Get<CardsShuffleLevelCard>()!;
            m_cards[i].transform.localPosition = new(GetPlace(i + 1), 0, 0);
            m_cards[i].Init(i + 1);
        }
        m_grandPrize.localPosition = new(GetPlace(m_cards.Length + 1), 0, 0);
    }

    /// <param name="step">Those before it are done. 0 shows where it all leads to.</param>
    public void Show(int step)
    {
        for (var i = 0; i < step - 1; i++)
            m_cards[i].Finish(isSeen: false);
        MoveTo(GetScroll(step > 0 ? step : m_cards.Length + 1));
    }

    public IEnumerator GoTo(int step, float duration)
    {
        var (from, to) = (m_list.localPosition.X, GetScroll(step));
        for (var time = 0f; from != to && time < duration; time += Time.unscaledDelta)
        {
            MoveTo(Easing.Apply(from, to, time, duration, Easing.Type.IN_OUT_CUBIC));
            yield return null;
        }
        MoveTo(to);
    }

    public void Mark(int step)
    {
        if (m_current != null)
            m_current.Finish(isSeen: true);
        m_current = m_cards[step - 1];
        m_current.Activate();
    }

    void MoveTo(float place) => m_list.localPosition = new(place, 0, 0);

    static float GetPlace(int step) => FIRST_PLACE + (step - 1) * DISTANCE;

    static float GetScroll(int step) => MathF.Min(0, CURRENT_PLACE - GetPlace(step));
}

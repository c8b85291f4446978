using System.Collections;

namespace Tumblebox;

/// <summary>One of the four. It comes from behind the octopus, and goes back there.</summary>
public sealed class CardsShuffleCard : Component
{
    public const float FLIGHT_DURATION = 0.35f;

    [Part("this")] Animator m_animator = null!;
    [Part] Transform m_carrier = null!;

    /// <summary>One for each kind of card.</summary>
    [Part("Back")] SceneObject[] m_backs = null!;
    [Part] SceneObject m_front = null!;
    [Part] SceneObject m_chosen = null!;
    [Part] SceneObject m_ink = null!;
    [Part] RewardElement m_rewardElement = null!;
    Reward? m_reward;
    bool m_isChosen;

    /// <summary>How long the present animation takes.</summary>
    public float duration => m_animator.stateLength;

    /// <summary>Where its prize is.</summary>
    public Vector3 prizePlace => m_rewardElement.transform.position;

    public void Deal(Vector3 from)
    {
        sceneObject.SetActive(true);
        m_front.SetActive(false);
        m_chosen.SetActive(false);
        m_ink.SetActive(false);
        m_rewardElement.sceneObject.SetActive(false);
        foreach (var (i, back) in m_backs.Index())
            back.SetActive(i == CardsShuffleManager.GetCardTypeByStep(Profile.cardsShuffle.currentStep) - 1);
        m_animator.Play("In");
        StartRoutine(Fly(from, transform.position));
    }

    public void PutAway(Vector3 to)
    {
        m_animator.Play("Out");
        StartRoutine(Fly(transform.position, to));
    }

    /// <param name="reward">Without one it is ink.</param>
    /// <param name="isChosen">The player's; the others only show what they had.</param>
    public void Turn(Reward? reward, bool isChosen)
    {
        (m_reward, m_isChosen) = (reward, isChosen);
        if (isChosen)
            transform.SetAsLastSibling();
        m_animator.Play(isChosen ? "ActiveFlip" : "InactiveFlip");
    }

    /// <summary>In the middle of the turn, when nobody sees it.</summary>
    public void ShowFace()
    {
        m_front.SetActive(m_reward != null && !m_isChosen);
        m_chosen.SetActive(m_reward != null && m_isChosen);
        m_ink.SetActive(m_reward == null);
        m_rewardElement.sceneObject.SetActive(m_reward != null);
        if (m_reward != null)
            m_rewardElement.Init(m_reward, hideCaption: true, hideSymbols: true);
    }

    /// <summary>Its prize has left it.</summary>
    public void GiveAway() => m_rewardElement.sceneObject.SetActive(false);

    public void Darken() => m_animator.Play("InactiveDarken");

    public void Lighten() => m_animator.Play("DarkToActive");

    /// <summary>Off the table: its place stays empty.</summary>
    public void Wipe() => m_animator.Play("ActiveOut");

    IEnumerator Fly(Vector3 from, Vector3 to)
    {
        for (var time = 0f; time < FLIGHT_DURATION; time += Time.unscaledDelta)
        {
            m_carrier.position = Easing.Apply(from, to, time, FLIGHT_DURATION, Easing.Type.OUT_CUBIC);
            yield return null;
        }
        m_carrier.position = to;
    }
}

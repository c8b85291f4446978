namespace Tumblebox;

/// <summary>A house of the village. A bubble over it says what its step asks for; when the step is done, lights go on and one of the things stands at the door.</summary>
public sealed class HolidayStep : Component
{
    const string FINISH = "Transition";
    const string FINISHED = "Idle";
    const string BUBBLE_IN = "In";
    const string BUBBLE_OUT = "Out";

    [Part("AnimationContainer")] Animator m_animator = null!;
    [Part("AnimationContainer/House")] Button m_house = null!;
    [Part("AnimationContainer/Item")] Picture m_item = null!;
    [Part("HolidayChallengeWorldObjective")] Animator m_bubble = null!;
    [Part] Picture m_objectiveIcon = null!;
    [Part] Toast m_toast = null!;

    public bool isFinishing => m_animator.state == FINISH && m_animator.time < 1;
    public bool isBubbleComing => m_bubble.state == BUBBLE_IN && m_bubble.time < 1;

    public void AddListener(Action onClicked) => m_house.AddListener(onClicked);

    public void Show(bool isDone, Sprite? item)
    {
        m_animator.speed = isDone ? 1 : 0;
        m_animator.Play(isDone ? FINISHED : FINISH);
        m_bubble.speed = 0;
        m_bubble.Play(BUBBLE_IN);
        EventIcons.Show(m_item, item);
        EventIcons.Show(m_objectiveIcon, item);
    }

    public void Finish()
    {
        m_animator.speed = 1;
        m_animator.Play(FINISH);
    }

    public void ShowBubble()
    {
        m_bubble.speed = 1;
        m_bubble.Play(BUBBLE_IN);
    }

    /// <summary>One that had hardly come is gone at once.</summary>
    public void HideBubble()
    {
        var wasSeen = m_bubble.speed > 0 && !isBubbleComing;
        m_bubble.speed = 1;
        m_bubble.Play(BUBBLE_OUT, wasSeen ? 0 : 1);
    }

    public void Remind() => m_toast.Play();
}

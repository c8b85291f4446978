namespace Tumblebox;

/// <summary>A step of the ladder: still to come, the present one, or done.</summary>
public sealed class CardsShuffleLevelCard : Component
{
    const string GIFTS = "Textures/Icons/gift";
    static readonly string[] GIFT_COLORS = ["Green", "Blue", "Purple", "Red"];

    [Part("this")] Animator m_animator = null!;
    [Part("Gift")] Picture[] m_gifts = null!;
    [Part("Number")] Label[] m_numbers = null!;

    public void Init(int step)
    {
        foreach (var gift in m_gifts)
            gift.sprite = ResourcesManager.Load<Sprite>(GIFTS + GIFT_COLORS[CardsShuffleManager.GetCardTypeByStep(step) - 1]);
        foreach (var number in m_numbers)
            number.text = step.ToString();
    }

    public void Activate()
    {
        // The largest of all stands before its neighbours.
        transform.SetAsLastSibling();
        m_animator.Play("CardsShuffleLevelCardActive");
    }

    /// <param name="isSeen">Otherwise it has been done for long.</param>
    public void Finish(bool isSeen) => m_animator.Play("CardsShuffleLevelCardInactive", isSeen ? 0 : 1);
}

using System.Collections;

namespace Tumblebox;

/// <summary>What a level has found pops out of the play button and flies up to the week's bar, one toy after the other.</summary>
public sealed class WeeklyChallengeCollectAnimation : Component
{
    const float POP_DURATION = 0.3f;
    const float SHOWING_DURATION = 0.55f;
    const float FLIGHT_DURATION = 0.5f;
    const float BETWEEN_ITEMS = 0.07f;

    /// <summary>They fly in a bow to the left.</summary>
    const float BOW = 190;
    const float SIZE_AT_END = 0.5f;

    [Part] Label m_amountText = null!;

    /// <summary>As many as one can tell apart; the number says the rest.</summary>
    [Part("Item")] Picture[] m_items = null!;

    /// <summary>Runs until the last one has arrived.</summary>
    public IEnumerator Fly(Transform origin, Transform target, int amount)
    {
        transform.position = origin.position;
        m_amountText.text = $"+{amount}";
        var items = m_items.Take(amount).ToArray();
        foreach (var item in m_items)
            item.sceneObject.SetActive(items.Contains(item));
        foreach (var item in items)
            EventIcons.Show(item, EventIcons.weeklyItem);
        var starts = items.Select(static item => item.transform.position).ToArray();
        var duration = SHOWING_DURATION + FLIGHT_DURATION + BETWEEN_ITEMS * (items.Length - 1);
        for (var time = 0f; time < duration; time += Time.unscaledDelta)
        {
            for (var i = 0; i < items.Length; i++)
            {
                var delay = i * BETWEEN_ITEMS;
                var popped = Easing.Apply(0, 1, time - delay, POP_DURATION, Easing.Type.OUT_BACK);
                var flown = Easing.Apply(0, 1, time - delay - SHOWING_DURATION, FLIGHT_DURATION, Easing.Type.IN_QUADRATIC);
                var item = items[i].transform;
                item.position = Vector3.Lerp(starts[i], target.position, flown) - new Vector3(BOW * 4 * flown * (1 - flown), 0, 0);
                item.localScale = new(flown < 1 ? popped * Maths.Lerp(1, SIZE_AT_END, flown) : 0);
            }
            yield return null;
        }
        sceneObject.Destroy();
    }

    /// <summary>Home was left meanwhile.</summary>
    protected override void Disable() => sceneObject.Destroy();
}

using System.Collections;

namespace Tumblebox;

/// <summary>What a level has found pops out of the play button, one toy after the other, and darts up to the week's bar.</summary>
public sealed class WeeklyChallengeCollectAnimation : Component
{
    const float POP_DURATION = 0.3f;
    const float SHOWING_DURATION = 0.85f;
    const float FLIGHT_DURATION = 0.2f;
    const float BETWEEN_ITEMS = 0.07f;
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
        for (var time = 0f; time < SHOWING_DURATION + FLIGHT_DURATION; time += Time.unscaledDelta)
        {
            var flown = Easing.Apply(0, 1, time - SHOWING_DURATION, FLIGHT_DURATION);
            for (var i = 0; i < items.Length; i++)
            {
                var popped = Easing.Apply(0, 1, time - i * BETWEEN_ITEMS, POP_DURATION, Easing.Type.OUT_BACK);
                var item = items[i].transform;
                item.position = Vector3.Lerp(starts[i], target.position, flown);
                item.localScale = new(popped * Maths.Lerp(1, SIZE_AT_END, flown));
            }
            yield return null;
        }
        sceneObject.Destroy();
    }

    /// <summary>Home was left meanwhile.</summary>
    protected override void Disable() => sceneObject.Destroy();
}

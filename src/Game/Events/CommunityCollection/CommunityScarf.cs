using System.Collections.Immutable;

namespace Tumblebox;

/// <summary>
/// The scarf that everybody knits, as far as it is: four windings that fill from left to right. It goes on behind the neck, so some tiers begin on one winding
/// and end on the next. The needles are where the wool ends.
/// </summary>
public sealed class CommunityScarf : Component
{
    /// <summary>Where each tier begins and ends on its windings. Between two of them there is a button.</summary>
    static readonly ImmutableArray<(float start, float end)> POSITIONS_FOR_GLOBAL_FILL_BAR =
        [(0, 0.252f), (0.35f, 0.772f), (0.838f, 0.231f), (0.333f, 0.688f), (0.814f, 0.128f), (0.278f, 0.67f), (0.855f, 0.687f)];

    /// <summary>The winding on which each tier begins.</summary>
    static readonly ImmutableArray<int> WINDINGS = [0, 0, 0, 1, 1, 2, 2];

    [Part("ProgressBar")] RectTransform[] m_bars = null!;
    [Part] RectTransform m_needles = null!;

    /// <returns>How full each winding is.</returns>
    public static float[] GetFills(int tier, float share)
    {
        var fills = new float[4];
        if (tier >= POSITIONS_FOR_GLOBAL_FILL_BAR.Length)
        {
            Array.Fill(fills, 1);
            return fills;
        }
        var ((start, end), winding) = (POSITIONS_FOR_GLOBAL_FILL_BAR[tier], WINDINGS[tier]);
        Array.Fill(fills, 1, 0, winding);
        if (start < end)
        {
            fills[winding] = Maths.Lerp(start, end, share);
            return fills;
        }
        var knitted = share * (1 - start + end);
        fills[winding] = MathF.Min(start + knitted, 1);
        fills[winding + 1] = MathF.Max(knitted - (1 - start), 0);
        return fills;
    }

    /// <param name="sum">What all players have found for it.</param>
    public void Show(int sum)
    {
        var (tier, share) = CommunityCollectionManager.GetProgress(sum);
        var fills = GetFills(tier, share);
        for (var i = 0; i < m_bars.Length; i++)
            m_bars[i].sceneObject.GetInChildren<Picture>(inactive: true)!.fillAmount = fills[i];
        var last = Math.Max(Array.FindLastIndex(fills, static fill => fill > 0), 0);
        var bar = m_bars[last];
        m_needles.sceneObject.SetActive(tier < POSITIONS_FOR_GLOBAL_FILL_BAR.Length);
        m_needles.anchoredPosition = bar.anchoredPosition + new Vector2(bar.rect.width * fills[last], bar.rect.height / 2);
    }
}

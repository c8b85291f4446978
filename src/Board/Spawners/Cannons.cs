/*
 * Keeps one cannon for each placement, hidden until a level asks for some, and passes pausing,
 * freezing and resetting on to them all. Init creates them, Load picks which ones to show from a
 * table by count, and UpdatePlacements sets them around the board, facing its middle. A
 * placement's enum value is also its index among the cannons and the offsets, so the three must
 * keep the same order.
 */
namespace Tumblebox;

/// <summary>Up to four cannons at the edges, which fire toys onto the heap.</summary>
public sealed class Cannons : Component
{
    public enum Placement { TOP_LEFT, TOP_CENTER, TOP_RIGHT, BOTTOM_LEFT, BOTTOM_RIGHT }

    /// <summary>From a corner of the board, or the middle of its far wall.</summary>
    static readonly Vector3[] PLACEMENT_OFFSET = [new(0.55f, 0, 0), new(0, 0, 0), new(-0.55f, 0, 0), new(0.55f, 0, 1), new(-0.55f, 0, 1)];

    /// <summary>
    /// Row n - 1 holds the placements for n cannons.
    /// </summary>
    static readonly Placement[][] PLACEMENTS =
    [
        [Placement.TOP_CENTER],
        [Placement.TOP_LEFT, Placement.TOP_RIGHT],
        [Placement.TOP_CENTER, Placement.BOTTOM_LEFT, Placement.BOTTOM_RIGHT],
        [Placement.TOP_LEFT, Placement.TOP_RIGHT, Placement.BOTTOM_LEFT, Placement.BOTTOM_RIGHT],
    ];

    Cannon[] m_cannons = [];
    Board m_board = null!;

    /// <summary>How a toy grows after the shot: factors of its size, by seconds.</summary>
    public Curve itemsShotScaleCurve { get; set; } = Curve.Linear(0, 0.5f, 0.6f, 1);

    /// <summary>In the running level.</summary>
    public int count => m_cannons.Count(static cannon => cannon.isShown);

    public bool paused
    {
        set
        {
            foreach (var cannon in m_cannons)
                cannon.paused = value;
        }
    }

    public bool frozen
    {
        set
        {
            foreach (var cannon in m_cannons)
                cannon.frozen = value;
        }
    }

    public void Init(Board board, Goals goals)
    {
        m_board = board;
        // GetValues goes by ascending value, which puts every cannon at the index of its
        // placement.
        m_cannons = [.. Enum.GetValues<Placement>().Select(placement => Create(placement, goals))];
    }

    public void Load(CannonsProperties? props)
    {
        Hide();
        // No cannon is shown without properties, with a count of 0 or less, or when a fixed item
        // is to be fired but none is named.
        if (props is not { count: > 0 } || props.mode == Cannon.Mode.ITEM && props.item.Length == 0)
            return;
        UpdatePlacements();
        // A count of 2 takes row 1 and activates cannons 0 and 2; a count of 7 is cut to the last
        // row, with four.
        foreach (var placement in PLACEMENTS[Math.Min(props.count, PLACEMENTS.Length) - 1])
            m_cannons[(int)placement].Activate(props.mode, props.item);
    }

    /// <summary>The board's walls have moved.</summary>
    public void SetGameArea(Rect gameAreaScreenSpace) => UpdatePlacements();

    /// <summary>They stay where they are, but fire no more.</summary>
    public void Deactivate()
    {
        foreach (var cannon in m_cannons)
            cannon.Deactivate();
    }

    public void Hide()
    {
        foreach (var cannon in m_cannons)
            cannon.Hide();
    }

    public void Reset()
    {
        foreach (var cannon in m_cannons)
            cannon.Reset();
    }

    /// <summary>
    /// Hidden cannons are written too, since an entry is matched to its cannon by position alone.
    /// </summary>
    public JsonNode Serialize() => JsonNode.NewArray(m_cannons.Select(static cannon => cannon.Serialize()));

    public void Deserialize(JsonNode json)
    {
        Hide();
        // Zip stops at the shorter side; cannons without an entry stay hidden from the call above.
        foreach (var (cannon, node) in m_cannons.Zip(json))
            cannon.Deserialize(node);
        UpdatePlacements();
    }

    Cannon Create(Placement placement, Goals goals)
    {
        var cannon = Cannon.Create(transform, m_board, goals, itemsShotScaleCurve);
        cannon.name = string.Concat(placement.ToString().Split('_').Select(static word => word[0] + word[1..].ToLowerInvariant()));
        return cannon;
    }

    void UpdatePlacements()
    {
        var (min, max, center) = (m_board.bounds.min, m_board.bounds.max, m_board.bounds.center);
        for (var i = 0; i < m_cannons.Length; i++)
        {
            var placement = (Placement)i;
            var x = placement is Placement.TOP_CENTER ? center.X : placement is Placement.TOP_LEFT or Placement.BOTTOM_LEFT ? min.X : max.X;
            var z = placement is Placement.BOTTOM_LEFT or Placement.BOTTOM_RIGHT ? min.Z : max.Z;
            // On a board from -3 to 3 in X and -5 to 5 in Z, BOTTOM_LEFT starts at (-3, -5) and
            // its offset brings it to (-2.45, -4).
            var position = new Vector3(x, 0, z) + PLACEMENT_OFFSET[i];
            // Measured from the Z axis, as the swapped arguments show: that cannon turns by
            // atan2(2.45, 4), about 31 degrees, to face the middle.
            var yaw = MathF.Atan2(center.X - position.X, center.Z - position.Z) * Maths.RAD_TO_DEG;
            m_cannons[i].transform.SetPose(position, Maths.Euler(0, yaw, 0));
        }
    }
}

namespace Tumblebox;

/// <summary>Which of home's buttons the player has looked at today.</summary>
public sealed class ProfileHomeButtons() : ProfileTimedEntry("homeButtons")
{
    static readonly int COUNT = Enum.GetValues<EButtonsPriority>().Length;

    /// <summary>The day that the others belong to.</summary>
    [Saved] public DateTime lastClickedDate { get; set; }

    /// <summary>By <see cref="EButtonsPriority"/>.</summary>
    [Saved] public bool[] didClickedArray { get; private set; } = [];

    public bool IsClicked(EButtonsPriority button) => didClickedArray[(int)button] && lastClickedDate.Date == Clock.now.Date;

    public void MarkClicked(EButtonsPriority button)
    {
        if (lastClickedDate.Date != Clock.now.Date)
        {
            ResetClickArray();
            lastClickedDate = Clock.now;
        }
        didClickedArray[(int)button] = true;
    }

    public void ResetClickArray() => didClickedArray = new bool[COUNT];

    public override void Reset()
    {
        lastClickedDate = default;
        ResetClickArray();
    }

    public override void Load(JsonNode data, int version)
    {
        base.Load(data, version);
        // It was written when there were fewer buttons, or more.
        didClickedArray = [.. didClickedArray.Concat(new bool[COUNT]).Take(COUNT)];
    }
}

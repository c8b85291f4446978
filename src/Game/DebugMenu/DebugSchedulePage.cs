namespace Tumblebox;

/// <summary>A page of an event that comes back: it leads to any of the times at which it runs, or to one at which it doesn't.</summary>
public abstract class DebugSchedulePage : DebugPopupBase
{
    const string NONE = "";

    /// <param name="id">The same whenever it comes back.</param>
    /// <param name="label">What testers call it.</param>
    protected readonly record struct Run(string id, string label, DateTime start, DateTime end);

    protected virtual string header => "Current Event";

    /// <summary>For years ahead.</summary>
    protected abstract IReadOnlyList<Run> schedule { get; }

    /// <summary>Empty when none runs.</summary>
    protected abstract string currentRun { get; }

    /// <summary>When nothing is on.</summary>
    protected virtual DateTime? quietTime => schedule.Count > 0 ? schedule[0].start.AddHours(-1) : null;

    /// <summary>Ends the running event, and forgets what the player did in it.</summary>
    protected abstract void EndCurrentEvent();

    /// <summary>Begins the one that the clock says.</summary>
    protected abstract void CheckEvent();

    /// <summary>Each once, where it comes next after the true time: whoever jumps to and fro doesn't get carried away.</summary>
    IReadOnlyList<Run> choices
    {
        get
        {
            var today = OnlineTimeManager.utcNow - OnlineTimeManager.offset;
            return [.. schedule.GroupBy(static run => run.id).Select(runs => runs.FirstOrDefault(run => run.end > today, runs.Last()))];
        }
    }

    protected void CreatePicker(Transform parent)
    {
        var runs = choices;
        DebugLabelControl.Create(parent, header, DebugLabelControl.Style.HEADER, true, false);
        DebugToggleGroupControl.Create(parent, ["None", .. runs.Select(static run => run.label)], [NONE, .. runs.Select(static run => run.id)], () => currentRun, id => Choose((string)id!), false, true);
        DebugSpacerControl.Create(parent);
    }

    protected void Restart(string toast)
    {
        ShowToast(toast);
        EndCurrentEvent();
        CheckEvent();
        Reload();
    }

    void Choose(string id)
    {
        var run = choices.FirstOrDefault(run => run.id == id && id != NONE);
        if ((run.id == null ? quietTime : run.start.AddSeconds(1)) is not { } time)
            return;
        DebugClock.JumpTo(time);
        EndCurrentEvent();
        CheckEvent();
        Reload();
    }
}

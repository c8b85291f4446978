namespace Tumblebox.Tests;

/// <summary>The home button of an event that a test runs.</summary>
public sealed class ProbeEventButton() : EventButton<ProbeEventButton.Status>(Status.OVER)
{
    public enum Status { ACTIVE, OVER, OFFLINE }

    public static Status current { get; set; }
    public static TimeSpan left { get; set; }

    /// <summary>The rank of one whose event is over already; 0 for none.</summary>
    public static int gone { get; set; }

    public static string theme { get => field ?? ""; set; }

    public int rank { get; set; }

    public override EButtonsPriority priority => (EButtonsPriority)rank;
    protected override Status status => rank == gone ? Status.OVER : current;
    protected override TimeSpan? timeRemaining => left;
    protected override string resultKey => "pearls";
    protected override string visualPath => theme;

    protected override bool IsVisibleByStatus(Status status) => status == Status.ACTIVE;

    public override void Open(HomePanel home) => throw new InvalidOperationException("Nobody taps it.");
}

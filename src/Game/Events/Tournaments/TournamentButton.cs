using System.Globalization;

namespace Tumblebox;

using Status = TournamentManager.Status;

/// <summary>Home's way to a tournament: how long it still runs, and the player's place.</summary>
public abstract class TournamentButton() : EventButton<Status>(Status.LOCKED)
{
    [Part] PunchAnimation m_rank = null!;
    [Part] Label m_rankText = null!;
    int m_shownRank = int.MaxValue;

    protected abstract Tournament tournament { get; }

    /// <summary>Where it leads: made beforehand, so that nobody waits for it.</summary>
    protected abstract string screen { get; }
    protected override Status status => tournament.status;
    protected override TimeSpan? timeRemaining => status == Status.ACTIVE ? tournament.timeRemaining : null;

    /// <summary>Something can be opened.</summary>
    protected virtual bool hasPrize => status == Status.OVER;

    public override void Init()
    {
        base.Init();
        tournament.OnUnlocked += Refresh;
    }

    /// <summary>What was won before the tournament counted doesn't fly there.</summary>
    public override void TakeResult(Dictionary<string, object?>? result)
    {
        base.TakeResult(result);
        if (status != Status.ACTIVE || Profile.progress.level <= tournament.minimumLevel)
            collected = 0;
    }

    public override void Refresh()
    {
        base.Refresh();
        if (!shouldBeVisible)
            return;
        ScreenManager.CacheScreen(screen);
        // The new place and its prize are seen when what led there has arrived.
        look!.isAvailable = hasPrize && collected == 0;
        if (collected == 0)
            ShowRank();
    }

    protected override bool IsVisibleByStatus(Status status) => status is Status.ACTIVE or Status.OVER;

    protected override void Destroyed() => tournament.OnUnlocked -= Refresh;

    void ShowRank()
    {
        m_rank.sceneObject.SetActive(status != Status.OFFLINE && tournament.record.points > 0);
        if (!m_rank.sceneObject.activeSelf)
            return;
        var rank = tournament.GetUserRank(true) + 1;
        if (rank < m_shownRank)
            m_rank.Animate();
        m_shownRank = rank;
        m_rankText.text = rank.ToString(CultureInfo.InvariantCulture);
    }
}

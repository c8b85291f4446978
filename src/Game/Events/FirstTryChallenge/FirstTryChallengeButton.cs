namespace Tumblebox;

using Status = FirstTryChallengeManager.Status;

/// <summary>Home's way to the first-try challenge. Its ring shows how far the run has come.</summary>
public sealed class FirstTryChallengeButton() : EventButton<Status>(Status.NON_ACTIVE)
{
    public override EButtonsPriority priority =>
        CoinChallengeManager.isKnownAsActive ? EButtonsPriority.FIRST_TRY_CHALLENGE_WITH_COIN : EButtonsPriority.FIRST_TRY_CHALLENGE;

    public override bool isGoingToShowPopupOrScreen => Profile.firstTryChallenge.consecutiveWins >= FirstTryChallengeManager.GetMaxTarget();
    protected override string resultKey => "firstTryChallengeItem";
    protected override Status status => FirstTryChallengeManager.status;

    protected override TimeSpan? timeRemaining => status switch
    {
        Status.PENDING or Status.ACTIVE => FirstTryChallengeManager.timeLeftByStatus,
        Status.COOLDOWN => FirstTryChallengeManager.cooldownTimeLeft,
        _ => null,
    };

    /// <summary>Whoever has just left with a prize has no islands any more.</summary>
    public override void TakeResult(Dictionary<string, object?>? result)
    {
        base.TakeResult(result);
        if (status is not (Status.ACTIVE or Status.OVER))
            collected = 0;
    }

    public override void Refresh()
    {
        base.Refresh();
        if (!shouldBeVisible)
            return;
        look!.isAvailable = knownStatus == Status.OVER && GetProgress(collected) >= 1;
        look.isCounting = knownStatus != Status.OVER;
        ScreenManager.CacheScreen(FirstTryChallengeManager.GetScreenName());
    }

    public override void Open(HomePanel home)
    {
        switch (status)
        {
            case Status.OFFLINE:
                ShowOffline(home, "firstTryChallengeTitle");
                break;
            case Status.PENDING:
                NicknamePopup.AskFirst(() => PopupManager.Show("firstTryChallengeStart", home.OnPopupClosed));
                break;
            case Status.COOLDOWN:
                PopupManager.Show("firstTryChallengeCooldown", home.OnPopupClosed);
                break;
            case Status.OVER when FirstTryChallengeManager.handleTimeUpPopup():
                FirstTryChallengeManager.ResetCurrentChallenge();
                FirstTryChallengeManager.RefreshStatus(false);
                Profile.firstTryChallenge.startPopupShown = true;
                Profile.Save();
                // Whoever lost before the time was up may still have to rest.
                if (status == Status.PENDING)
                    PopupManager.Show("firstTryChallengeOutOfTime", home.OnPopupClosed);
                else
                    Open(home);
                break;
            case Status.ACTIVE:
            case Status.OVER when FirstTryChallengeManager.HandlePopup():
                home.MoveToFirstTryChallengeScreen();
                break;
        }
    }

    protected override bool IsVisibleByStatus(Status status) => status is Status.PENDING or Status.COOLDOWN or Status.ACTIVE or Status.OVER;

    protected override float GetProgress(int missing) => (Profile.firstTryChallenge.consecutiveWins - missing) / (float)FirstTryChallengeManager.GetMaxTarget();
}

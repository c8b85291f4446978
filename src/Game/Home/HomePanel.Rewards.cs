namespace Tumblebox;

// Prizes over the whole screen, and what follows when they have been taken.
public sealed partial class HomePanel
{
    public const string LEVEL_CHEST = "level_chest";
    public const string STAR_CHEST = "star_chest";

    bool m_showCoinChallengeAfterReward;

    [Part] StarChestButton m_starChestButton = null!;
    [Part] CoinChallengeButton m_coinChallengeButton = null!;

    /// <summary>A prize covers home, and waits for the player.</summary>
    public bool isShowingReward { get; private set; }

    /// <param name="isGift">It comes in a parcel; otherwise in a chest.</param>
    /// <param name="callback">Hears of the same type when everything has been taken.</param>
    /// <param name="popup">For a team's chest: stays open below it.</param>
    public void ShowRewardAnimation(string rewardType, bool isGift, Action<string>? callback, Transform? popup = null)
    {
        var answer = Answer(callback);
        if (rewardType == "deeplink")
        {
            if (RewardManager.GetRewards(DeepLinkRewardsManager.rewardID) is [var reward, ..])
                m_mainScreen.ShowGenericRewardAnimation(reward, "deepLink", answer, null, new() { ["deepLinkUrl"] = DeepLinkManager.url });
            else
                answer("deepLink");
        }
        else if (isGift)
        {
            var name = rewardType switch
            {
                "push_notification" or "welcome_back" => "Parcel",
                "birthday_week" => "BirthdayGift",
                "warmup_challenge" => "WarmUpGift",
                "stars_tournament" => "StarTrophy",
                "stars_tournament_chest" => "StarGift",
                _ => Utils.ToPascalCase(rewardType),
            };
            // What has no parcel or trophy of its own comes in the one of each day.
            m_mainScreen.GetReveal<RewardOverlay>(Resources.Exists<Template>(RewardReveal.PATH + name) ? name : "DailyGift").Animate(rewardType, answer);
        }
        else if (rewardType is LEVEL_CHEST or STAR_CHEST or "pearl_challenge")
        {
            m_mainScreen.ShowChestRewardAnimation(rewardType, answer);
        }
        else
        {
            var end = Clock.FromMilliseconds(Profile.teams.endTimeOfTeamChest);
            PutOver(popup, m_mainScreen.GetReveal<RewardOverlay>("TeamChest")).Animate(rewardType, answer,
                new() { ["chestID"] = TimeUtils.WriteDay(end), ["challengeName"] = "TeamChest" });
        }
    }

    /// <param name="popup">Stays open below it; null when none does.</param>
    public void ShowShortRewardAnimation(string rewardType, Action<string>? callback, Transform? popup = null)
    {
        var reveal = m_mainScreen.GetReveal<RewardOverlayShort>(rewardType == "chain_sale" ? "ChainSale" : "TeamBattle");
        PutOver(popup, reveal).Animate(rewardType, Answer(callback));
    }

    public void ShowGenericRewardAnimation(Reward reward, string rewardName, Action<string>? callback, string? title = null, Dictionary<string, object?>? addedParameters = null) =>
        m_mainScreen.ShowGenericRewardAnimation(reward, rewardName, Answer(callback), title, addedParameters);

    public void ShowCoinChallengeRewardAnimation()
    {
        SetShowingReward(true);
        m_coinChallengeButton.RemoveClaimBtn();
        m_mainScreen.ShowCoinChallengeRewardAnimation(() =>
        {
            SetShowingReward(false);
            m_showCoinChallengeAfterReward = CoinChallengeManager.IsChallengeActive();
            RefreshButtons();
        });
    }

    T PutOver<T>(Transform? popup, T reveal) where T : RewardReveal
    {
        reveal.transform.SetParent(popup == null ? m_mainScreen.transform : popup, keepWorld: false);
        return reveal;
    }

    /// <summary>The pages stand still until the prize has been taken.</summary>
    Action<string> Answer(Action<string>? callback)
    {
        SetShowingReward(true);
        return rewardType =>
        {
            SetShowingReward(false);
            callback?.Invoke(rewardType);
        };
    }

    void SetShowingReward(bool isShowing)
    {
        isShowingReward = isShowing;
        LockPages();
    }

    void ShowMiniGameReward()
    {
        ShowGenericRewardAnimation(MiniGamesManager.GetAvailableReward()![0], "miniGame", null);
        MiniGamesManager.ResetAvailableReward();
    }

    public void OnClaimRewardsEnded(string rewardType)
    {
        switch (rewardType)
        {
            case LEVEL_CHEST:
                Profile.chests.ResetLevelsObjective();
                break;
            case STAR_CHEST:
                // Stars that were one too many already count for the next chest.
                var spare = -Profile.chests.starsLeftToCollect;
                Profile.chests.ResetStarsObjective();
                Profile.chests.starsLeftToCollect -= spare;
                m_starChestButton.collected = spare;
                break;
            case "stars_tournament":
                StarTournamentManager.ResetTournament();
                StarTournamentManager.TryStartsNewTournament();
                StarTournamentManager.RefreshStatus();
                break;
            case "push_notification":
                PushNotifications.clearRewards();
                break;
            case "warmup_challenge":
                OnWarmUpRewardEnded();
                break;
        }
        RefreshButtons();
        Profile.Save();
    }

    /// <summary>Shows how it goes on: the next tier, or after the last one the sale that follows it.</summary>
    void OnWarmUpRewardEnded()
    {
        WarmUpChallengeManager.OnRewardCollected();
        if (Profile.warmUpChallenge.tiersRewarded < WarmUpChallengeManager.NUM_OF_TIERS)
        {
            if (WarmUpChallengeManager.status == WarmUpChallengeManager.Status.ACTIVE && !WarmUpChallengeManager.atLeastOneChestAvailable)
                PopupManager.Show(WarmUpChallengeManager.currentEvent!.popupName, OnPopupClosed);
            return;
        }
        CustomEndlessSaleManager.RefreshStatus(true);
        // Seen now, it doesn't come by itself once more today.
        if (CustomEndlessSaleManager.currentSale is { relatedToWarmUpChallengeID.Length: > 0 } sale && CustomEndlessSaleManager.HandleForceEventPopup(true))
            PopupManager.Show(sale.popupName);
    }
}

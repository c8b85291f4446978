using Gift = Tumblebox.UserSupportMessage.Payload.Type;

namespace Tumblebox;

/// <summary>Where one types what support has sent. Testers open their menu here, too.</summary>
public sealed class UserSupportInputPopup : Popup
{
    const string REDEEM_BUTTON = "RedeemButton";

    /// <summary>Three days.</summary>
    const int MOST_MINUTES = 4320;

    /// <summary>The code came with a link: nobody has to type or tap anything.</summary>
    bool m_autoRedeem;

    [Part] TextField m_supportCodeInput = null!;

    protected override void OnInit() => m_supportCodeInput.OnSubmitted += _ => OnClick(REDEEM_BUTTON);

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        m_supportCodeInput.text = GetParam(param, "code", m_supportCodeInput.text);
        m_autoRedeem = GetParam(param, "redeem", false);
        m_supportCodeInput.Focus();
    }

    protected override void OnUpdate()
    {
        if (m_autoRedeem)
        {
            m_autoRedeem = false;
            Redeem();
        }
        CloseOnEscape();
    }

    protected override void OnButtonClicked(string name)
    {
        if (name == REDEEM_BUTTON)
            Redeem();
        else
            Close(true);
    }

    /// <summary>Gives the player what is in a code. It is used up even if a part of it can't be given: otherwise the rest could be had again and again.</summary>
    public static void Claim(UserSupportMessage message)
    {
        Profile.SaveTogether(() =>
        {
            Profile.support.messages.Add(message.id.ToUpperInvariant());
            foreach (var payload in message.payloads)
                Events.Raise(() => Apply(payload.type, payload.value));
        });
        Events.Raise(() => AnalyticsManager.ReportEvent("userSupportClaimed", "message", message.ToJSON().ToString()));
    }

    static void Apply(Gift type, int value)
    {
        switch (type)
        {
            case Gift.COINS:
                Give(Reward.Type.COIN, value);
                break;
            case Gift.HINTS:
                Give(Reward.Type.HINT, value);
                break;
            case Gift.SUPER_HINTS:
                Give(Reward.Type.SUPER_HINT, value);
                break;
            case Gift.MAGNETS:
                Give(Reward.Type.MAGNET, value);
                break;
            case Gift.FREEZE_TIME:
                Give(Reward.Type.FREEZE_TIME, value);
                break;
            case Gift.CHARGED_FAN:
                Give(Reward.Type.CHARGED_FAN, value);
                break;
            case Gift.EXTRA_TIME:
                Give(Reward.Type.EXTRA_TIME, value);
                break;
            case Gift.SUPER_LIGHTNING:
                Give(Reward.Type.SUPER_LIGHTNING, value);
                break;
            case Gift.ALL_BOOSTS:
                for (var boost = Gift.HINTS; boost < Gift.ALL_BOOSTS; boost++)
                    Apply(boost, value);
                break;
            case Gift.LEVEL:
                (Profile.progress.level, Profile.progress.savedGame) = (Math.Max(value - 1, 0), JsonNode.none);
                (Profile.progress.matchMade, Profile.progress.attempts) = (false, 0);
                MiniGamesManager.RefreshCurrentMiniGame();
                break;
            case Gift.REMOVE_ADS:
                Profile.player.adsRemoved = true;
                AdvertisingManager.HideBanner();
                break;
            case Gift.LIVES_VOUCHER:
                LivesManager.AddVoucher(LifeVoucher.SourceType.REWARD, "", value);
                break;
            case Gift.UNLIMITED_LIVES:
                Give(Reward.Type.UNLIMITED_LIFE, Math.Min(value, MOST_MINUTES));
                break;
            case Gift.SKILL_SEGMENT when Enum.IsDefined((SegmentationManager.SkillSegment)value):
                SegmentationManager.SetSkillSegment((SegmentationManager.SkillSegment)value, true);
                break;
            case Gift.SOURCE_SEGMENT when Enum.IsDefined((SegmentationManager.SourceSegment)value):
                SegmentationManager.SetSourceSegment((SegmentationManager.SourceSegment)value);
                break;
            case Gift.PRODUCT:
                StoreManager.GiveAway(value);
                break;
        }
    }

    static void Give(Reward.Type type, int amount) => FeedbackManager.Give(new(type, amount));

    void Redeem()
    {
        var code = m_supportCodeInput.text;
        if (DebugMainPopup.SubmitUnlockCode(code, null))
        {
            m_supportCodeInput.text = "";
            Close(true);
            ShowFeedback("userSupportFeedbackPopupTextSuccess");
            return;
        }
        UserSupportMessage message;
        try
        {
            message = new(AnalyticsManager.userID, code);
        }
        catch (ArgumentException)
        {
            ShowFeedback("userSupportFeedbackPopupTextError");
            return;
        }
        if (Profile.support.messages.Contains(message.id.ToUpperInvariant()))
        {
            ShowFeedback("userSupportFeedbackPopupTextAlreadyUsed");
            return;
        }
        Claim(message);
        m_supportCodeInput.text = "";
        ShowFeedback("userSupportFeedbackPopupTextSuccess", (_, _) => End());
    }

    /// <summary>Home's counters must not be hidden when something flies into them.</summary>
    void End()
    {
        if (FeedbackManager.isThereAnyItemsInFeedbackList && ScreenManager.GetCurrentScreen() is MainScreen home)
        {
            PopupManager.Close();
            home.Refresh();
        }
        else
        {
            Close(true);
        }
    }

    void ShowFeedback(string body, ClosedCallback? closed = null) => PopupManager.Show("userSupportFeedback", closed, new()
    {
        ["title"] = StringManager.GetString("userSupportFeedbackPopupTitle"),
        ["body"] = StringManager.GetString(body),
        ["confirm"] = StringManager.GetString("userSupportFeedbackPopupOK"),
        ["cancel"] = "",
        ["code"] = m_supportCodeInput.text,
    });
}

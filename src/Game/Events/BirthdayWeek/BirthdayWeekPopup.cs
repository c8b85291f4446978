namespace Tumblebox;

/// <summary>A cake with one more candle every day, and the day's gift beside it.</summary>
public sealed class BirthdayWeekPopup : Popup
{
    const int ANNOUNCED = 0;

    /// <summary>Titles that don't count the days.</summary>
    const int TOMORROW = BirthdayWeekManager.ACTIVE_DAYS - 1;

    [Part] Label m_bodyText = null!;
    [Part] Label m_titleText = null!;
    [Part] Label m_claimText = null!;
    [Part] SceneObject m_closeButton = null!;
    [Part] SceneObject m_weekPrizesContainer = null!;
    [Part] SceneObject m_introContainer = null!;
    [Part("PrizeIconDay0")] SceneObject[] m_prizeIcons = null!;
    [Part] SceneObject m_endContainer = null!;
    bool m_clickHandled;

    static int day => Profile.birthdayWeek.lastCollectedDay;

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        m_clickHandled = false;
        m_weekPrizesContainer.SetActive(day is not (ANNOUNCED or BirthdayWeekManager.ACTIVE_DAYS));
        m_introContainer.SetActive(day == ANNOUNCED);
        m_endContainer.SetActive(day == BirthdayWeekManager.ACTIVE_DAYS);
        for (var i = 0; i < m_prizeIcons.Length; i++)
            m_prizeIcons[i].SetActive(day == i + 1);
        m_closeButton.SetActive(day == ANNOUNCED);
        ShowTexts();
    }

    protected override void OnUpdate()
    {
        if (!Input.IsReleased(Key.ESCAPE))
            return;
        Input.Consume(Key.ESCAPE);
        OnButtonClicked(CLOSE_BUTTON);
    }

    protected override void OnButtonClicked(string name)
    {
        if (m_clickHandled || name is not (CLOSE_BUTTON or "ClaimButton"))
            return;
        m_clickHandled = true;
        var home = Scene.Find<HomePanel>();
        if (home != null && day == BirthdayWeekManager.ACTIVE_DAYS)
            home.ShowRewardAnimation("birthday_week", isGift: true, null);
        else if (home != null && day > ANNOUNCED && RewardManager.GetRewards(BirthdayWeekManager.GetRewardsID(day)) is [var gift, ..])
            home.ShowGenericRewardAnimation(gift, "birthdayWeek", null, null, new() { ["challengeAction"] = $"day{day}" });
        // The gift is opened at home: below a window it would lie in the dark.
        Close(true);
    }

    void ShowTexts()
    {
        TextLocalization.Show(m_bodyText, $"birthdayEventBodyDay{day}");
        if (day is > ANNOUNCED and < TOMORROW)
            TextLocalization.Show(m_titleText, "birthdayEventTitle", BirthdayWeekManager.ACTIVE_DAYS - day);
        else
            TextLocalization.Show(m_titleText, $"birthdayEventTitleDay{day}");
        TextLocalization.Show(m_claimText, day == ANNOUNCED ? "birthdayEventButtonDay0" : "birthdayEventButton");
    }
}

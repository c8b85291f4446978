namespace Tumblebox;

/// <summary>Five stars that wake when they are tapped, and the bear with them.</summary>
public sealed class RateUsPopup : Popup
{
    const int MAX_STARS = 5;

    /// <summary>From so many stars on the bear cheers.</summary>
    const int CHEERING = 4;

    [Part] RectTransform m_frame = null!;
    [Part("Star1Full")] SceneObject m_star1 = null!;
    [Part("Star2Full")] SceneObject m_star2 = null!;
    [Part("Star3Full")] SceneObject m_star3 = null!;
    [Part("Star4Full")] SceneObject m_star4 = null!;
    [Part("Star5Full")] SceneObject m_star5 = null!;
    [Part] SceneObject m_submitButton = null!;
    [Part] SceneObject m_submitButtonDisabled = null!;
    [Part] Picture m_host = null!;
    int m_rating;

    public Sprite? asleep { get; set; }
    public Sprite? awake { get; set; }
    public Sprite? cheering { get; set; }

    protected override Transform animatingElement => m_frame;

    protected override void OnShow(Dictionary<string, object?>? param) => SetRating(0);

    protected override void OnUpdate() => CloseOnEscape("DeclineButton");

    protected override void OnButtonClicked(string name)
    {
        switch (name)
        {
            case "SubmitButton":
                AnalyticsManager.ReportEvent("rateUs", "playerRating", m_rating);
                if (RatingManager.Rate(m_rating))
                    Close(false);
                else
                    PopupManager.Show("playerFeedback", (_, _) => Close(false));
                break;
            case "DeclineButton" or CLOSE_BUTTON:
                Close(true);
                break;
            case "Star1Button" or "Star2Button" or "Star3Button" or "Star4Button" or "Star5Button":
                SetRating(name["Star".Length] - '0');
                break;
        }
    }

    void SetRating(int rating)
    {
        if (rating > 0 && rating != m_rating)
            SoundEffectManager.Play(rating > m_rating ? "hint" : "buttonClick");
        m_rating = Math.Clamp(rating, 0, MAX_STARS);
        ReadOnlySpan<SceneObject> stars = [m_star1, m_star2, m_star3, m_star4, m_star5];
        for (var i = 0; i < stars.Length; i++)
            stars[i].SetActive(i < m_rating);
        m_submitButton.SetActive(m_rating > 0);
        m_submitButtonDisabled.SetActive(m_rating < 1);
        m_host.sprite = m_rating >= CHEERING ? cheering : m_rating > 0 ? awake : asleep;
    }
}

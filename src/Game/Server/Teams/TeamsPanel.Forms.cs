namespace Tumblebox;

// Founding a team, and changing it.
public sealed partial class TeamsPanel
{
    const int LEAST_NAME = 4;
    const int LONGEST_NAME = 16;
    const int LONGEST_DESCRIPTION = 196;
    const int LEVEL_STEP = 10;

    int m_createTeamPrice;

    [Part] SceneObject m_createTeamPanel = null!;
    [Part] Label m_coinsPayAmount = null!;
    [Part] TextField m_teamNameInput = null!;
    [Part] TextField m_descriptionInput = null!;
    [Part] TextField m_buttonRequiredLevelInput = null!;
    [Part("CreateTeamPanel/Badge")] TeamBadgeElement m_createBadge = null!;
    [Part] Toast m_teamNameToast = null!;
    [Part] Toast m_requiredLevelToast = null!;
    [Part] Toast m_teamNameInappropriateMessage = null!;
    [Part("CreateTeamPanel/DescriptionInappropriateMessage")] Toast m_createDescriptionMessage = null!;
    [Part] SceneObject m_editTeamPanel = null!;
    [Part("EditTeamPanel/TeamName")] Label m_editTeamName = null!;
    [Part] TextField m_editDescriptionInput = null!;
    [Part] TextField m_editButtonRequiredLevelInput = null!;
    [Part("EditTeamPanel/Badge")] TeamBadgeElement m_editBadge = null!;
    [Part] Toast m_editRequiredLevelToast = null!;
    [Part("EditTeamPanel/DescriptionInappropriateMessage")] Toast m_editDescriptionMessage = null!;

    bool isEditing => m_editTeamPanel.activeSelf;
    TextField requiredLevelInput => isEditing ? m_editButtonRequiredLevelInput : m_buttonRequiredLevelInput;

    void InitForms()
    {
        m_createTeamPrice = Config.GetValue("teams.createTeamPrice", 0);
        m_coinsPayAmount.text = $"{m_createTeamPrice}";
        m_teamNameInput.characterLimit = LONGEST_NAME;
        m_descriptionInput.characterLimit = m_editDescriptionInput.characterLimit = LONGEST_DESCRIPTION;
        m_buttonRequiredLevelInput.OnEdited += text => OnRequiredLevelChanged(m_buttonRequiredLevelInput, m_requiredLevelToast, text);
        m_editButtonRequiredLevelInput.OnEdited += text => OnRequiredLevelChanged(m_editButtonRequiredLevelInput, m_editRequiredLevelToast, text);
    }

    void ShowCreateForm()
    {
        m_createTeamPanel.SetActive(true);
        ShowSubHeader("createTeamSubHeaderText");
        m_createBadge.ChangeBadge(Rng.Range(1, TeamBadgeElement.MAX_BADGES + 1));
    }

    /// <summary>The player leads the team whose card was open.</summary>
    public void OnEditTeamClicked()
    {
        var team = TeamsManager.currTeamDetails;
        m_editTeamName.text = team.team_name;
        m_editDescriptionInput.text = team.description;
        m_editButtonRequiredLevelInput.text = $"{team.required_level}";
        m_editBadge.ChangeBadge(team.badge);
        if (!InnerRefresh())
            return;
        m_middleTab.Choose();
        m_editTeamPanel.SetActive(true);
        ShowSubHeader("editTeamSubHeaderText");
    }

    void ChooseBadge() => PopupManager.Show("teamsChooseBadge", (canceled, param) =>
    {
        if (!canceled)
            m_createBadge.ChangeBadge(GetParam(param, "BadgeId", 0));
    });

    void StepRequiredLevel(int step)
    {
        var level = GetRequiredLevel() + step;
        if (isEditing)
            OnRequiredLevelChanged(m_editButtonRequiredLevelInput, m_editRequiredLevelToast, $"{level}");
        else
            OnRequiredLevelChanged(m_buttonRequiredLevelInput, m_requiredLevelToast, $"{level}");
    }

    /// <summary>Nobody can ask for more than they have reached themselves.</summary>
    static void OnRequiredLevelChanged(TextField input, Toast toast, string text)
    {
        _ = int.TryParse(text, out var level);
        var ownLevel = Profile.progress.level + 1;
        if (level > ownLevel)
            toast.Play();
        input.text = $"{Math.Clamp(level, 0, ownLevel)}";
    }

    int GetRequiredLevel() => int.TryParse(requiredLevelInput.text, out var level) ? level : 0;

    void CreateTeam()
    {
        if (!ValidateTeamDetails())
            return;
        if (!ServerManager.IsNullEmptyOrNullText(Profile.server.nickname))
        {
            TryToCreateTeam();
            return;
        }
        PopupManager.Show("nickname", (canceled, _) =>
        {
            if (!canceled)
                TryToCreateTeam();
        });
    }

    bool ValidateTeamDetails()
    {
        // Both stand in the same place, and were said of the last name.
        m_teamNameToast.Hide();
        m_teamNameInappropriateMessage.Hide();
        var name = m_teamNameInput.text.Trim();
        var toast = name.Length is < LEAST_NAME or > LONGEST_NAME ? m_teamNameToast
            : !Censorship.instance.IsValidText(name) ? m_teamNameInappropriateMessage
            : !Censorship.instance.IsValidText(m_descriptionInput.text, allowEmoji: true) ? m_createDescriptionMessage : null;
        if (toast != null)
            toast.Play();
        return toast == null;
    }

    void TryToCreateTeam()
    {
        if (Profile.player.coins < m_createTeamPrice)
        {
            CoinPurchaseFlow.OpenStore(m_createTeamPrice, isFullView: false);
            return;
        }
        BusyOverlay.Show();
        TeamsManager.CreateTeam(m_teamNameInput.text.Trim(), m_descriptionInput.text.Trim(), m_createBadge.BadgeId, GetRequiredLevel(), code =>
        {
            BusyOverlay.Hide();
            if (ServerManager.IsSuccess(code))
                OnTeamCreated();
            else
                OnRefused(code, m_createDescriptionMessage);
        });
    }

    void OnTeamCreated()
    {
        CoinPurchaseFlow.Pay(m_createTeamPrice);
        Profile.Save();
        ClickTab(m_middleTab);
        TeamsManager.ReadTeam(static (success, team) =>
        {
            if (success)
                TeamsManager.ReportActivity("create", team);
        }, 0);
    }

    void SaveTeam()
    {
        if (!Censorship.instance.IsValidText(m_editDescriptionInput.text, allowEmoji: true))
        {
            m_editDescriptionMessage.Play();
            return;
        }
        BusyOverlay.Show();
        TeamsManager.UpdateTeam(m_editDescriptionInput.text.Trim(), m_editBadge.BadgeId, GetRequiredLevel(), code =>
        {
            BusyOverlay.Hide();
            if (ServerManager.IsSuccess(code))
                ClickTab(m_middleTab);
            else
                OnRefused(code, m_editDescriptionMessage);
        });
    }

    void OnRefused(int code, Toast descriptionMessage)
    {
        if (code == ServerManager.TEXT_INAPPROPRIATE_TXT)
            descriptionMessage.Play();
        else if (code == ServerManager.NICKNAME_INAPPROPRIATE_TXT && !isEditing)
            m_teamNameInappropriateMessage.Play();
        else
            ServerResponse.ShowOops();
    }
}

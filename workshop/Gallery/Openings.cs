namespace Tumblebox.Workshop;

/// <summary>
/// Opens popups and screens in the states that "Openings.json" lists: a name, and "/state" where there are several. Each begins with the profile
/// and the configuration as they were when this was made.
/// </summary>
public sealed class Openings
{
    const string PATH = "JSON/UI/Openings.json";

    /// <summary>The table's dates count on it: a Wednesday.</summary>
    public static readonly DateTime NOW = new(2030, 5, 15, 12, 0, 0, DateTimeKind.Utc);

    readonly string m_profile = Profile.Serialize().ToString();
    readonly Dictionary<string, JsonNode> m_config = [];

    /// <summary>Read anew at each use: whoever changes it sees at once what it does.</summary>
    public static JsonNode table => JSONUtils.LoadResource(PATH);

    static JsonNode popupTable => JSONUtils.LoadResource("JSON/UI/Popups.json")["popups"];
    static JsonNode screenTable => JSONUtils.LoadResource("JSON/UI/Screens.json")["screens"];

    public static IEnumerable<string> popups => Find(popupTable);
    public static IEnumerable<string> screens => Find(screenTable);

    /// <summary>The popups and screens that the game has, listed or not.</summary>
    public static IEnumerable<string> known => popupTable.members.Concat(screenTable.members).Select(static v => v.Key);

    public static string NameOf(string opening) => opening.Split('/')[0];

    public void Open(string opening)
    {
        Prepare(opening);
        Show(opening);
    }

    /// <summary>All as it has to be, but for what is opened.</summary>
    public void Prepare(string opening)
    {
        var state = table[opening];
        OnlineTimeManager.offset = state["time"].isAbsent ? TimeSpan.Zero : JSONUtils.DecodeDate(state["time"]) - NOW;
        SetConfig(state["config"]);
        CommunityCollectionManager.currentGlobalCurrency = state["allTogether"].asInt;
        InviteFriendsManager.UpdateTotalAffiliated(state["friends"].asInt);
        SetProfile(state["profile"]);
        SeasonalEventManager.Refresh();
        PearlChallengeManager.RefreshStatus();
        CoinChallengeManager.RefreshStatus(true);
        CardsShuffleManager.TryToUnlock();
        CrossPromotionManager.LoadRandomPopup();
        SetSales(state);
        SetTeam(state["team"]);
        // Otherwise the lists would not know what the player has found.
        if (Profile.communityCollection.foundInAll > 0)
            CommunityCollectionManager.SendData(Profile.progress.level, 1, Profile.communityCollection.foundInAll);
        // It goes by the player's level.
        MiniGamesManager.RefreshCurrentMiniGame();
        PopupManager.Close();
        if (!state["over"].isAbsent)
            ScreenManager.SetScreen(state["over"].asString, resetNavigation: true);
    }

    /// <param name="isPicture">It is to be looked at: nothing leads back, and home opens nothing by itself.</param>
    public void Show(string opening, bool isPicture = true)
    {
        var state = table[opening];
        var param = state["with"].members.ToDictionary(static p => p.Key, static p => Read(p.Value));
        var name = NameOf(opening);
        if (screens.Contains(opening))
        {
            ScreenManager.SetScreen(name, param, resetNavigation: isPicture);
            if (Enum.TryParse<MainScreen.PanelType>(state["page"].asString, out var page))
                Scene.Find<MainScreen>()!.SetPanel(page);
            var home = Scene.Find<HomePanel>();
            if (home != null)
                home.UserScrolledToPanel(!isPicture);
            return;
        }
        PopupManager.Show(name, null, param);
    }

    static IEnumerable<string> Find(JsonNode views) => table.members.Select(static o => o.Key).Where(o => views.Has(NameOf(o)));

    /// <summary>"$buttonOK" is a text of the tables, as code would hand it over.</summary>
    static object? Read(JsonNode value) =>
        value.isString && value.asString.StartsWith('$') ? StringManager.GetString(value.asString[1..]) : JSONUtils.ToObject(value);

    void SetConfig(JsonNode values)
    {
        foreach (var (key, value) in m_config)
            Config.SetRawEntry(key, value);
        m_config.Clear();
        foreach (var (key, value) in values.members)
        {
            if (!Config.rawEntries.TryGetValue(key, out var before))
            {
                Engine.Log.Error($"{PATH}: the configuration has no \"{key}\".");
                continue;
            }
            m_config.Add(key, before);
            Config.SetRawEntry(key, value);
        }
    }

    void SetProfile(JsonNode values)
    {
        var profile = JsonNode.Parse(m_profile);
        profile.Merge(values);
        Profile.Deserialize(profile);
        // They remember what the profile said before.
        StarTournamentManager.RefreshStatus();
        WinStreakManager.RefreshStatus();
        EndlessSaleManager.RefreshStatus();
        CustomEndlessSaleManager.RefreshStatus(true);
        ChainSaleManager.RefreshStatus(true);
        PickOneSaleManager.RefreshStatus();
        NoLossRaceManager.RefreshStatus();
        PictureEventManager.RefreshStatus();
        HolidayChallengeManager.RefreshStatus();
        DecorationEventManager.RefreshStatus();
        CommunityCollectionManager.RefreshStatus(true);
        FirstTryChallengeManager.RefreshStatus(true);
        Scene.Find<CrownRushManager>()!.Init();
        (TeamsManager.myTeamDetails, TeamsManager.currTeamDetails) = (SampleTeam.Make("Kuddelmuddel", 1), SampleTeam.Make("Чай с вареньем", 17));
        var kept = Profile.Serialize();
        foreach (var (section, members) in values.members)
        {
            foreach (var (member, _) in members.members.Where(m => kept[section][m.Key].isAbsent))
                Engine.Log.Error($"{PATH}: the profile keeps no \"{member}\" in \"{section}\".");
        }
    }

    /// <summary>"segmentedSale" is an offer as it comes from outside, "storeSale" makes the store give more coins.</summary>
    static void SetSales(JsonNode state)
    {
        if (state["segmentedSale"].isAbsent)
            SegmentedSaleManager.ForceDisableSale();
        else
            SegmentedSaleManager.LoadRemote(state["segmentedSale"].ToString());
        if (state["storeSale"].asBool)
            GeneralStoreSaleManager.ForceActiveStoreSale();
        else
            GeneralStoreSaleManager.ForceDisableStoreSale();
        GeneralStoreSaleManager.RefreshStatus();
        SeasonalStoreSaleManager.TryToUnlock();
        SeasonalStoreSaleManager.RefreshStatus(true);
    }

    /// <summary>The player joins the team of that "id" on the spot, and has "won" so many keys or swords for it.</summary>
    static void SetTeam(JsonNode team)
    {
        TeamChestManager.contest.RefreshStatus();
        TeamBattleManager.contest.RefreshStatus();
        if (team.isAbsent)
            return;
        var level = Profile.progress.level;
        Profile.teams.teamId = team["id"].asInt;
        Send(ServerManager.JOIN_TEAM, $$"""{"team_id": {{team["id"]}}, "init_teams": {"nick": "Ida", "level": {{level}} } }""");
        foreach (var mode in (ReadOnlySpan<int>)[0, ServerManager.TEAM_CHEST_GAME_MODE])
            Send(ServerManager.SEND_DATA, $$"""{"gamemode": {{mode}}, "is_chest": 1, "levels": {"1": {"level": {{level}}, "stars": {{team["won"]}} } } }""");
        TeamEventManager.AskServer(forceWaitForData: true);

        static void Send(string path, string json)
        {
            var body = JsonNode.Parse(json);
            body["token"] = Profile.server.token;
            ServerManager.AddRequest(path, body.ToString(), null, 4);
        }
    }
}

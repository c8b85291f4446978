namespace Tumblebox;

/// <summary>What all holidays have in common, and what the one that was loaded last looks like.</summary>
public sealed class HolidayChallengeProperties : CalendarEventProperties<string>
{
    readonly int[] m_currencyTargetPerStep = new int[HolidayChallengeManager.MAX_STEPS];
    readonly OrderedDictionary<string, HolidayChallengeManager.ChallengesTimeSchedule> m_challengesTimeSchedule = [];

    /// <exception cref="InvalidDataException">There is nothing at this path.</exception>
    public HolidayChallengeProperties(string detailsPath) : base(HolidayChallengeManager.SCREEN) => DeserializeDetails(Read(detailsPath));

    /// <summary>How many things each step asks for.</summary>
    public IReadOnlyList<int> currencyTargetPerStep => m_currencyTargetPerStep;

    /// <summary>How likely a level holds 0, 1, 2 ... things.</summary>
    public IReadOnlyDictionary<int, float> itemsInLevelWeights { get; private set; } = new Dictionary<int, float>();

    /// <summary>By the holiday's id, in the order of their file: the first that fits counts.</summary>
    public IReadOnlyDictionary<string, HolidayChallengeManager.ChallengesTimeSchedule> challengesTimeSchedule => m_challengesTimeSchedule;

    /// <summary>What each step asks for: its picture, and the thing on the board.</summary>
    public IReadOnlyList<string> screenIconsPath { get; private set; } = [];
    public IReadOnlyList<string> itemsIdList { get; private set; } = [];

    // Templates.
    public string currentEventButtonPrefabPath { get; private set; } = "";
    public string currentEventPrefabPath { get; private set; } = "";
    public string currentPlayButtonPrefabPath { get; private set; } = "";
    public string tutorialHandPrefabPath { get; private set; } = "";

    /// <summary>The popup that tells of it.</summary>
    public string currentIntroPopupName { get; private set; } = "";

    // Pictures.
    public string tutorialOverlaySpecialItemsIcon { get; private set; } = "";
    public string tutorialOverlayChestsIcon { get; private set; } = "";
    public string currentPresentIcon { get; private set; } = "";

    /// <summary>The same present, to be opened: its layers are this and "Back", "Front" or "Lid".</summary>
    public string currentPresent { get; private set; } = "";
    public string currentStartPopupIllustration { get; private set; } = "";

    public void DeserializeDetails(JsonNode details)
    {
        foreach (var (step, target) in details["stepsTargets"].Index())
            m_currencyTargetPerStep[step] = target.asInt;
        itemsInLevelWeights = details["itemsInLevelWeights"].Index().ToDictionary(static weight => weight.Index, static weight => weight.Item.asFloat);
        m_challengesTimeSchedule.Clear();
        foreach (var run in details["challenges"])
        {
            var id = run["id"].asString;
            m_challengesTimeSchedule.Add(id, new(JSONUtils.DecodeDate(run["startTime"]), JSONUtils.DecodeDate(run["endTime"]), id,
                run["levelPathFormat"].asString, run["levelCount"].asInt));
        }
    }

    public override void LoadEventData(JsonNode data)
    {
        currentEventButtonPrefabPath = data["buttonPrefab"].asString;
        currentEventPrefabPath = data["eventPrefab"].asString;
        currentIntroPopupName = data["introPopupName"].asString;
        currentPlayButtonPrefabPath = data["playButtonPrefab"].asString;
        tutorialHandPrefabPath = data["tutorialHandPrefab"].asString;
        tutorialOverlaySpecialItemsIcon = data["tutorialOverlaySpecialItemsIcon"].asString;
        tutorialOverlayChestsIcon = data["tutorialOverlayChestsIcon"].asString;
        currentPresentIcon = data["presentIcon"].asString;
        currentPresent = data["present"].asString;
        currentStartPopupIllustration = data["startPopupIllustration"].asString;
        screenIconsPath = ReadTexts(data["screenIcons"]);
        itemsIdList = ReadTexts(data["itemsId"]);
    }

    /// <summary>It looks the same each year.</summary>
    protected override string GetPath(string id) => $"JSON/HolidayChallenge/{HolidayChallengeManager.GetTheme(id)}.json";
}

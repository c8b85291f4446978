namespace Tumblebox;

/// <summary>What all holidays have in common, and what the one that was loaded last looks like.</summary>
public sealed class HolidayChallengeProperties
{
    readonly int[] m_currencyTargetPerStep = new int[HolidayChallengeManager.MAX_STEPS];
    readonly OrderedDictionary<string, HolidayChallengeManager.ChallengesTimeSchedule> m_challengesTimeSchedule = [];

    /// <exception cref="InvalidDataException">There is no such file.</exception>
    public HolidayChallengeProperties(string detailsPath)
    {
        var details = JSONUtils.LoadResource(detailsPath);
        if (!details.isObject)
            throw new InvalidDataException($"There are no holidays in {detailsPath}.");
        DeserializeDetails(details);
    }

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

    /// <exception cref="InvalidDataException">There is no such holiday.</exception>
    public void LoadEvent(string theme)
    {
        var path = $"JSON/HolidayChallenge/{theme}.json";
        var data = JSONUtils.LoadResource(path);
        if (!data.isObject)
            throw new InvalidDataException($"There is no holiday in {path}.");
        LoadEventData(data);
    }

    public void LoadEventData(JsonNode data)
    {
        currentEventButtonPrefabPath = data["buttonPrefab"].asString;
        currentEventPrefabPath = data["eventPrefab"].asString;
        currentIntroPopupName = data["introPopupName"].asString;
        currentPlayButtonPrefabPath = data["playButtonPrefab"].asString;
        tutorialHandPrefabPath = data["tutorialHandPrefab"].asString;
        tutorialOverlaySpecialItemsIcon = data["tutorialOverlaySpecialItemsIcon"].asString;
        tutorialOverlayChestsIcon = data["tutorialOverlayChestsIcon"].asString;
        currentPresentIcon = data["presentIcon"].asString;
        currentStartPopupIllustration = data["startPopupIllustration"].asString;
        screenIconsPath = ReadList("screenIcons");
        itemsIdList = ReadList("itemsId");

        string[] ReadList(string key) => [.. data[key].Select(static text => text.asString)];
    }
}

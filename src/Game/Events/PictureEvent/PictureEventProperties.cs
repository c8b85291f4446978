namespace Tumblebox;

/// <summary>What the picture events have in common, and what the one that was loaded last looks like.</summary>
public sealed class PictureEventProperties : CalendarEventProperties<int>
{
    readonly int[] m_currencyPricePerStep = new int[PictureEventManager.MAX_STEPS];

    /// <exception cref="InvalidDataException">There is nothing at this path.</exception>
    public PictureEventProperties(string detailsPath) : base(PictureEventScreen.NAME)
    {
        var details = Read(detailsPath);
        foreach (var (step, price) in details["stepsPrices"].Take(m_currencyPricePerStep.Length).Index())
            m_currencyPricePerStep[step] = price.asInt;
        stepsWeights = [.. details["stepsWeights"].Select(static weight => weight.asFloat)];
        itemsInLevelWeights = [.. details["itemsInLevelWeights"].Select(static weight => weight.asFloat)];
        eventsTimeSchedule = [.. details["eventsTime"].Select(static run =>
            new PictureEventManager.EventTimeSchedule(JSONUtils.DecodeDate(run["startTime"]), JSONUtils.DecodeDate(run["endTime"]), run["eventId"].asInt))];
    }

    /// <summary>Before anything makes it dearer or cheaper.</summary>
    public IReadOnlyList<int> currencyPricePerStep => m_currencyPricePerStep;

    /// <summary>How likely a thing in a level belongs to each step.</summary>
    public IReadOnlyList<float> stepsWeights { get; }

    /// <summary>How likely a level holds 0, 1, 2 ... things.</summary>
    public IReadOnlyList<float> itemsInLevelWeights { get; }

    /// <summary>The first that fits counts.</summary>
    public IReadOnlyList<PictureEventManager.EventTimeSchedule> eventsTimeSchedule { get; }

    public string currentEventName { get; private set; } = "";

    /// <summary>Templates: what home's button looks like, and the picture itself.</summary>
    public string currentEventButtonPrefabPath { get; private set; } = "";
    public string currentEventPrefabPath { get; private set; } = "";

    /// <summary>Pictures of the lesson: what is collected, by main step, and what becomes of it.</summary>
    public IReadOnlyList<string> tutorialOverlayIconsPath { get; private set; } = [];
    public string tutorialOverlayEventIconPath { get; private set; } = "";
    public string currentGameplayIcon { get; private set; } = "";
    public string currentStartPopupIllustration { get; private set; } = "";
    public string currentExtendPopupIllustration { get; private set; } = "";

    /// <summary>What each step needs: its picture, and the thing on the board.</summary>
    public IReadOnlyList<string> screenIconsPath { get; private set; } = [];
    public IReadOnlyList<string> itemsIdList { get; private set; } = [];

    /// <summary>Put into the running level, by kind.</summary>
    public int[] analyticsTotalItemLevel { get; } = new int[PictureEventManager.KINDS];

    public override void LoadEventData(JsonNode data)
    {
        currentEventName = data["name"].asString;
        currentEventButtonPrefabPath = data["buttonPrefab"].asString;
        currentEventPrefabPath = data["eventPrefab"].asString;
        tutorialOverlayEventIconPath = data["tutorialOverlayEventIcon"].asString;
        currentGameplayIcon = data["gameplayIcon"].asString;
        currentStartPopupIllustration = data["startPopupIllustration"].asString;
        currentExtendPopupIllustration = data["extendPopupIllustration"].asString;
        tutorialOverlayIconsPath = ReadTexts(data["tutorialOverlayIcons"]);
        screenIconsPath = ReadTexts(data["screenIcons"]);
        itemsIdList = ReadTexts(data["itemsId"]);
    }

    protected override string GetPath(int id) => $"JSON/PictureEvent/PictureEvent{id:D2}.json";
}

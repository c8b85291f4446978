/*
 * Goes through the weekly challenges, the warm-ups, the holiday challenges and the holiday step
 * prizes in turn, and yields a line for what they name in vain. Many of the names stand in no
 * table: they are put together here from a prefix in the data and fixed endings, so these endings
 * have to stay the same as those of the strings and sprites. The item table serves twice, by type
 * for the weeks and by id alone for the warm-ups.
 */
namespace Tumblebox.Tests;

/// <summary>A challenge is only seen in its own week: what it names has to be there before.</summary>
public sealed class ChallengesPass : DataPass
{
    const int HOLIDAY_PRESENT_SHOWS = 2;

    public override IEnumerable<string> FindFaults()
    {
        var texts = JSONUtils.LoadResource("JSON/Strings/en/Events.json");
        var popups = JSONUtils.LoadResource("JSON/UI/Popups.json")["popups"];
        // ToDictionary throws on a repeated id, so two items with the same id end the whole pass
        // with an exception instead of a line.
        var items = JSONUtils.LoadResource("JSON/Items.json")["items"].ToDictionary(static item => item["id"].asString, static item => item["type"].asString);
        foreach (var week in JSONUtils.LoadResource("JSON/WeeklyChallenge.json")["challenges"].Select(static json => new WeeklyChallengeProperties(json)))
        {
            // Any other kind could be asked for by a level, which could then not be won.
            if (items.GetValueOrDefault(week.goalItem) != "weekly")
                yield return $"The week \"{week.id}\" has no toy of its own: \"{week.goalItem}\".";
            // A week with the id "Duck" needs the texts "DuckWeeklyChallengeTitle" and
            // "DuckWeeklyChallengeMission"; each one that is absent gets its own line.
            foreach (var text in new[] { "Title", "Mission" }.Select(end => $"{week.id}WeeklyChallenge{end}").Where(id => texts[id].isAbsent))
                yield return $"The week \"{week.id}\" has no text \"{text}\".";
            if (IsMissing(typeof(Template), week.uiPrefab))
                yield return $"The week \"{week.id}\" has no template \"{week.uiPrefab}\".";
            // Each start date is looked at by itself, so one week can be reported several times.
            foreach (var start in week.startDates.Where(static date => date.DayOfWeek != DayOfWeek.Friday))
                yield return $"The week \"{week.id}\" begins on {start:yyyy-MM-dd}, which is no Friday.";
        }
        foreach (var warmUp in JSONUtils.LoadResource("JSON/WarmUpChallengeEvents.json")["events"].Select(static json => new WarmUpChallengeEvent(json)))
        {
            if (!items.ContainsKey(warmUp.gamePlayIcon))
                yield return $"The warm-up \"{warmUp.id}\" has no toy \"{warmUp.gamePlayIcon}\".";
            // These ids hang on stringsKey and not on the event's own id, so events with the same
            // key share their texts.
            foreach (var text in new[] { "TutorialTitle", "PopupCollect", "PopupCollectSingle" }.Select(end => $"{warmUp.stringsKey}WarmUpChallenge{end}").Where(id => texts[id].isAbsent))
                yield return $"The warm-up \"{warmUp.id}\" has no text \"{text}\".";
            if (IsMissing(typeof(Template), warmUp.buttonPath))
                yield return $"The warm-up \"{warmUp.id}\" has no template \"{warmUp.buttonPath}\".";
            foreach (var image in warmUp.tutorialOverlayImages.Where(path => IsMissing(typeof(Sprite), path)))
                yield return $"The warm-up \"{warmUp.id}\" has no picture \"{image}\" for its lesson.";
            if (popups[warmUp.popupName].isAbsent)
                yield return $"The warm-up \"{warmUp.id}\" has no popup \"{warmUp.popupName}\".";
        }
        // Find returns paths without their extension, which is why ".json" is put back for
        // loading. If the folder isn't there, it returns nothing and the loop is skipped.
        foreach (var holiday in Find("JSON/HolidayChallenge", ".json"))
        {
            // The value is only the beginning of a path: the sprites are found by adding "Back",
            // "Front" and "Lid" to it.
            var present = JSONUtils.LoadResource(holiday + ".json")["present"].asString;
            foreach (var layer in new[] { "Back", "Front", "Lid" }.Where(end => IsMissing(typeof(Sprite), present + end)))
                yield return $"{holiday} has no present that opens: \"{present}{layer}\" is missing.";
        }
        // What a holiday's present doesn't show would seem to be withheld.
        foreach (var (table, prizes) in JSONUtils.LoadResource("JSON/Rewards.json").members.Where(static t => t.Key.StartsWith("holidayChallengeStepPrize", StringComparison.Ordinal)))
        {
            // The number has to match exactly, so a single prize is reported just like three.
            if (prizes.count != HOLIDAY_PRESENT_SHOWS)
                yield return $"\"{table}\" has {prizes.count} prizes, and its present shows {HOLIDAY_PRESENT_SHOWS}.";
        }
    }
}

namespace Tumblebox;

/// <summary>What a level has to do with others: the lessons that come before it, and its variant in the other difficulty.</summary>
public static partial class LevelValidator
{
    static IEnumerable<Finding> CompareWithLessons(int index, LevelProperties level)
    {
        foreach (var tutorial in TutorialManager.properties.Where(t => t.injectConditions != null && t.level >= index))
        {
            var applies = tutorial.CheckInjectConditions(index, level);
            if (tutorial.level == index && !applies)
                yield return Warning($"Element missing from tutorial level: '{tutorial.id}'");
            if (tutorial.level > index && applies)
                yield return Warning($"Element appears before tutorial shown: '{tutorial.id}'");
        }
    }

    static IEnumerable<Finding> CompareWithOtherVariant(int index, Level.Difficulty difficulty, LevelProperties level)
    {
        var otherDifficulty = difficulty == Level.Difficulty.NORMAL ? Level.Difficulty.EASY : Level.Difficulty.NORMAL;
        if (LevelManager.GetProperties(index, otherDifficulty, forceEmbedded: true) is not { } other)
            yield break;
        if (level.duration != other.duration)
            yield return Warning("Easy/normal duration mismatch");
        if (level.badge != other.badge)
            yield return Warning("Easy/normal badge mismatch");
        if (level.shape != null && !level.shape.Equals(other.shape))
            yield return Warning("Easy/normal shape mismatch");
        if (level.goals != null && !level.goals.Equals(other.goals))
            yield return Warning("Easy/normal goals mismatch");
        if ((level.cannons?.count ?? 0) != (other.cannons?.count ?? 0))
            yield return Warning("Easy/normal cannon count mismatch");
        if (other.ease > 0 && level.Equals(other))
            yield return Warning("Easy/normal content is identical but ease is not 0");
        if (other.ease == 0 && !level.Equals(other))
            yield return Info("Easy/normal content is different but ease is 0");
        if (!GetTypes(level).SetEquals(GetTypes(other)))
            yield return Warning("Easy/normal special element type mismatch");
        if (!GetContainers(level).SetEquals(GetContainers(other)))
            yield return Warning("Easy/normal container type mismatch");
        if (!GetModifiers(level).SetEquals(GetModifiers(other)))
            yield return Warning("Easy/normal modifier type mismatch");
    }

    static HashSet<Item.Type> GetTypes(LevelProperties level) => [Item.Type.NORMAL, .. GetBoardItems(level).Select(item => ItemManager.GetItemType(item.id))];

    static HashSet<Item.Container> GetContainers(LevelProperties level) =>
        [.. GetWaves(level).SelectMany(wave => wave.items ?? []).Select(item => item.container), .. GetBoardItems(level).Select(item => item.container)];

    static HashSet<Item.Modifier> GetModifiers(LevelProperties level) => [Item.Modifier.NONE, .. GetBoardItems(level).Select(item => item.modifier)];

    // The editor's half-finished levels lack lists.
    static GoalWaveProperties[] GetWaves(LevelProperties level) => level.goals?.waves ?? [];

    static BoardItemProperties[] GetBoardItems(LevelProperties level) => level.board?.items ?? [];
}

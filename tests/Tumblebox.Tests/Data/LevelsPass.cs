/*
 * Checks the embedded levels one by one, then the configuration of the loop, and then what is
 * played once the levels have run out. The item, shape and level managers are set up on a
 * temporary object before anything is asked of LevelManager, and that object is destroyed after
 * the last check. Indices start at 0, while the messages about the loop count levels from 1.
 */
namespace Tumblebox.Tests;

/// <summary>The game never runs out of levels, and there is nothing to say against any of them.</summary>
public sealed class LevelsPass : DataPass
{
    const int ROUND_OF_LOOP = 100;

    public override IEnumerable<string> FindFaults()
    {
        var managers = new SceneObject("Managers");
        managers.Add<ItemManager>().Init();
        managers.Add<ShapeManager>().Init();
        managers.Add<LevelManager>().Init();
        var asked = new HashSet<string>();
        for (var index = 0; index < LevelManager.count; index++)
        {
            // Add returns false if the same serialized goals are in the set already. Only the
            // normal difficulty is compared, and levels without goals count as equal to one
            // another.
            if (!asked.Add($"{LevelManager.GetProperties(index, Level.Difficulty.NORMAL, forceEmbedded: true)?.goals?.Serialize()}"))
                yield return $"{LevelManager.GetPath(index, Level.Difficulty.NORMAL)}: an earlier level asks for the same.";
            foreach (var difficulty in Enum.GetValues<Level.Difficulty>())
            {
                foreach (var issue in LevelValidator.ValidateEmbedded(index, difficulty))
                    yield return $"{LevelManager.GetPath(index, difficulty)}: {issue.description}";
            }
        }
        // The loop has to begin beyond the last level: with 300 levels, a minimum of 300 is
        // reported and 301 is not.
        if (JSONUtils.LoadResource(Config.DEFAULT_PATH)["game"]["loopItemCountMultiplier"]["minimumLevel"].asInt <= LevelManager.count)
            yield return $"{Config.DEFAULT_PATH}: game.loopItemCountMultiplier begins before the last level is won.";
        for (var index = LevelManager.count; index < LevelManager.count + ROUND_OF_LOOP; index++)
        {
            // A repeated level must lie at least a third of all levels back. With 300 levels,
            // index 310 may become 200, which is 110 back, but not 250, which is only 60 back.
            if (LevelManager.NormalizeLevelIndex(index) is var level && (level < 0 || level >= LevelManager.count))
                yield return $"JSON/FinalLoopLevelsGroup.json: there is nothing to play as level {index + 1}.";
            else if (index - level < LevelManager.count / 3)
                yield return $"JSON/FinalLoopLevelsGroup.json: level {index + 1} is {level + 1} again, which was played just before.";
        }
        managers.DestroyNow();
    }
}

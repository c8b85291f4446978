namespace Tumblebox;

/// <summary>What the running level asks for, wave by wave; only the current wave accepts items.</summary>
public sealed class Goals
{
    const int FEW = 5;

    /// <summary>Null after a saved game without goals was restored.</summary>
    public GoalWave[]? waves { get; private set; }
    public int currentWave { get; private set; }
    public int total => waves?.Sum(wave => wave.total) ?? 0;
    public int remaining => waves?.Sum(wave => wave.remaining) ?? 0;

    /// <summary>How many are missing when that is next to nothing; otherwise 0.</summary>
    public int lastFew => remaining <= FEW && remaining * 4 <= total ? remaining : 0;

    public void Load(GoalsProperties props, float countMultiplier)
    {
        waves = [.. props.waves.Select(wave => new GoalWave(wave, countMultiplier))];
        currentWave = 0;
    }

    /// <summary>Offers an item that reached the drop target.</summary>
    public bool Submit(Item? item)
    {
        if (waves is not { Length: > 0 } || item == null || !waves[currentWave].Submit(item))
            return false;
        if (waves[currentWave].IsComplete() && currentWave < waves.Length - 1)
            currentWave++;
        return true;
    }

    public bool IsComplete() => waves is not { Length: > 0 } || currentWave == waves.Length - 1 && waves[currentWave].IsComplete();

    public void Reset()
    {
        if (waves == null)
            return;
        foreach (var wave in waves)
            wave.Reset();
        currentWave = 0;
    }

    /// <summary>Of all waves, the later ones too.</summary>
    public List<GoalItem> GetRemainingItems() => [.. (waves ?? []).SelectMany(wave => wave.items).Where(item => item.remaining > 0)];

    /// <summary>What the current wave still asks for.</summary>
    public List<GoalItem> GetCurrentItems() => [.. (waves?.ElementAtOrDefault(currentWave)?.items ?? []).Where(static item => item.remaining > 0)];

    public float GetRemainingItemsPercent() => total == 0 ? 0 : 100f * remaining / total;

    public JsonNode Serialize()
    {
        var json = JsonNode.NewObject();
        json["currentWave"] = currentWave;
        json["waves"] = JsonNode.NewArray((waves ?? []).Select(wave => wave.Serialize()));
        return json;
    }

    public void Deserialize(JsonNode json)
    {
        waves = null;
        if (json.isAbsent)
            return;
        waves = [.. json["waves"].Select(wave => new GoalWave(wave))];
        currentWave = Math.Clamp(json["currentWave"].asInt, 0, Math.Max(0, waves.Length - 1));
    }
}

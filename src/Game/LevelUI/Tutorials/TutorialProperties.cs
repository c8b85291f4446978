namespace Tumblebox;

/// <summary>One lesson, and the level that gives it.</summary>
public sealed class TutorialProperties
{
    public TutorialProperties(JsonNode json) => Deserialize(json);

    public string id { get; private set; } = "";
    public Tutorial.Type type { get; private set; }

    /// <summary>The path of its template.</summary>
    public string prefab { get; private set; } = "";

    /// <summary>From 1.</summary>
    public int levelIndex { get; private set; }

    /// <summary>Where the configuration says when something is unlocked: its lesson comes with it.</summary>
    public string levelConfigKey { get; private set; } = "";

    /// <summary>What a level must have for the lesson to make sense, one of these; null for lessons that fit any.</summary>
    public TutorialCondition?[]? injectConditions { get; private set; }

    /// <summary>From 0.</summary>
    public int level => (levelConfigKey.Length == 0 ? levelIndex : Config.GetValue(levelConfigKey, 0)) - 1;

    public bool CheckInjectConditions(int index, LevelProperties? level) =>
        injectConditions != null && Array.Exists(injectConditions, condition => condition != null && condition.Check(index, level));

    public void Deserialize(JsonNode json)
    {
        id = json["id"].asString;
        type = JSONUtils.DecodeEnum(json["type"], Tutorial.Type.IN_GAME);
        prefab = json["prefab"].asString;
        levelIndex = json["levelIndex"].asInt;
        levelConfigKey = json["levelConfigKey"].asString;
        injectConditions = json["injectConditions"].isAbsent ? null : [.. json["injectConditions"].Select(TutorialCondition.Create)];
    }

    public JsonNode Serialize()
    {
        var json = JsonNode.NewObject();
        json["id"] = id;
        json["type"] = JSONUtils.EncodeEnum(type);
        json["prefab"] = prefab;
        json["levelIndex"] = levelIndex;
        json["levelConfigKey"] = levelConfigKey;
        if (injectConditions is { Length: > 0 })
            json["injectConditions"] = JsonNode.NewArray(injectConditions.OfType<TutorialCondition>().Select(static condition => condition.Serialize()));
        return json;
    }
}

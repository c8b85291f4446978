namespace Tumblebox;

/// <summary>Something that a level has to contain, or a lesson would have nothing to show.</summary>
public abstract class TutorialCondition
{
    public enum Type { ITEM, CONTAINER, MODIFIER }

    public abstract Type type { get; }

    /// <summary>Null for what doesn't say what it is about.</summary>
    public static TutorialCondition? Create(JsonNode json)
    {
        if (json["type"].isAbsent)
            return null;
        TutorialCondition made = JSONUtils.DecodeEnum(json["type"], Type.ITEM) switch
        {
            Type.CONTAINER => new TutorialConditionContainer(),
            Type.MODIFIER => new TutorialConditionModifier(),
            Type.ITEM => new TutorialConditionItem(),
        };
        made.Deserialize(json);
        return made;
    }

    public abstract bool Check(int index, LevelProperties? level);

    public virtual JsonNode Serialize()
    {
        var json = JsonNode.NewObject();
        json["type"] = JSONUtils.EncodeEnum(type);
        return json;
    }

    public abstract void Deserialize(JsonNode json);

    protected static IEnumerable<GoalItemProperties> FindGoals(LevelProperties? level) =>
        (level?.goals?.waves ?? []).SelectMany(static wave => wave.items ?? []);

    protected static BoardItemProperties[] FindBoardItems(LevelProperties? level) => level?.board?.items ?? [];
}

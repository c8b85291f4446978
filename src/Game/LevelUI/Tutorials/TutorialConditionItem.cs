namespace Tumblebox;

/// <summary>Something of a certain kind lies in the heap. What a level leaves to chance doesn't count.</summary>
public sealed class TutorialConditionItem : TutorialCondition
{
    public Item.Type itemType { get; set; }

    public override Type type => Type.ITEM;

    public override bool Check(int index, LevelProperties? level) =>
        FindGoals(level).Select(static goal => goal.id).Concat(FindBoardItems(level).Select(static item => item.id))
            .Any(id => ItemManager.GetProperties(id)?.type == itemType);

    public override JsonNode Serialize()
    {
        var json = base.Serialize();
        json["itemType"] = JSONUtils.EncodeEnum(itemType);
        return json;
    }

    public override void Deserialize(JsonNode json) => itemType = JSONUtils.DecodeEnum(json["itemType"], Item.Type.NORMAL);
}

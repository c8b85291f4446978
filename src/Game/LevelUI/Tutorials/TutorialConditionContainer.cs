namespace Tumblebox;

/// <summary>Something lies in a certain kind of box.</summary>
public sealed class TutorialConditionContainer : TutorialCondition
{
    public Item.Container containerType { get; set; }

    public override Type type => Type.CONTAINER;

    public override bool Check(int index, LevelProperties? level) => containerType != Item.Container.NONE
        && (FindGoals(level).Any(goal => goal.container == containerType) || FindBoardItems(level).Any(item => item.container == containerType));

    public override JsonNode Serialize()
    {
        var json = base.Serialize();
        json["containerType"] = JSONUtils.EncodeEnum(containerType);
        return json;
    }

    public override void Deserialize(JsonNode json) => containerType = JSONUtils.DecodeEnum(json["containerType"], Item.Container.NONE);
}

namespace Tumblebox;

/// <summary>An ordinary toy does something besides being one.</summary>
public sealed class TutorialConditionModifier : TutorialCondition
{
    public Item.Modifier modifierType { get; set; }

    public override Type type => Type.MODIFIER;

    public override bool Check(int index, LevelProperties? level) =>
        modifierType != Item.Modifier.NONE && FindBoardItems(level).Any(item => item.modifier == modifierType);

    public override JsonNode Serialize()
    {
        var json = base.Serialize();
        json["modifierType"] = JSONUtils.EncodeEnum(modifierType);
        return json;
    }

    public override void Deserialize(JsonNode json) => modifierType = JSONUtils.DecodeEnum(json["modifierType"], Item.Modifier.NONE);
}

namespace Tumblebox;

public partial class ShelvesItem
{
    /// <summary>Which toy to make.</summary>
    public sealed record GenerationParams(int itemIndexInSet, string setId)
    {
        public GenerationParams(JsonNode json) : this(json["itemIndexInSet"].asInt, json["setId"].asString) { }

        public JsonNode Serialize()
        {
            var json = JsonNode.NewObject();
            json["itemIndexInSet"] = itemIndexInSet;
            json["setId"] = setId;
            return json;
        }
    }
}

/*
 * Pairs an item's id with its modifier for an item that is made later, and turns the pair into
 * JSON and back.
 */
namespace Tumblebox;

public partial class Item
{
    /// <summary>The recipe of an item still to be made: what boxes hold and spawners throw.</summary>
    public sealed class GenerationParams
    {
        public GenerationParams(string id, Modifier modifier = Modifier.NONE)
        {
            this.id = id;
            this.modifier = modifier;
        }

        /// <summary>
        /// NONE as the fallback belongs to Serialize, which leaves that modifier out.
        /// </summary>
        public GenerationParams(JsonNode json) : this(json["id"].asString, JSONUtils.DecodeEnum(json["modifier"], Modifier.NONE)) { }

        public string id { get; set; }
        public Modifier modifier { get; set; }

        /// <summary>
        /// A new object, so changing the copy's id or modifier doesn't touch this one.
        /// </summary>
        public GenerationParams Clone() => new(id, modifier);

        public JsonNode Serialize()
        {
            var json = JsonNode.NewObject();
            json["id"] = id;
            if (modifier != Modifier.NONE)
                json["modifier"] = JSONUtils.EncodeEnum(modifier);
            return json;
        }
    }
}

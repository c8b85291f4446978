/*
 * Keeps the list of what lies inside an item and answers questions about it, while how the
 * contents come out is left to subclasses. Init hands over board and list before that; Deserialize
 * replaces the list alone.
 */
namespace Tumblebox;

/// <summary>An item full of others, which a saved game keeps with it.</summary>
public abstract class FilledContainer : Component, IContainer, ISerializable
{
    protected Board m_board = null!;
    protected List<Item.GenerationParams> m_items = [];

    public abstract string key { get; }
    public int count => m_items.Count;
    public bool isEmptied { get; protected set; }

    /// <summary>
    /// The list is the caller's own, not a copy: a later change to it shows here too.
    /// </summary>
    public virtual void Init(Board board, List<Item.GenerationParams> items) => (m_board, m_items) = (board, items);

    public bool Contains(string id) => m_items.Exists(entry => entry.id == id);

    public bool ContainsAny(List<string> ids) => m_items.Exists(entry => ids.Contains(entry.id));

    public JsonNode Serialize()
    {
        var json = JsonNode.NewObject();
        json["items"] = JsonNode.NewArray(m_items.Select(static entry => entry.Serialize()));
        return json;
    }

    public void Deserialize(JsonNode json) => m_items = [.. json["items"].Select(static entry => new Item.GenerationParams(entry))];
}

/*
 * Holds a level's settings and turns them from and to JSON, with copying and comparing by value.
 * The larger parts, such as goals and board, are objects of their own, and each call is handed on
 * to them. A new setting has to be added to the long constructor, Deserialize, Serialize, Clone
 * and Equals alike, or it gets lost on one of these ways.
 */
namespace Tumblebox;

/// <summary>
/// A level as its file describes it. The catalogue hands the same record to several callers: clone it before changing it.
/// </summary>
public sealed class LevelProperties
{
    /// <summary>
    /// Stands in when the key is absent from the JSON. A written 0 stays 0, and the parameterless
    /// constructor doesn't apply it.
    /// </summary>
    const int DEFAULT_EASE = 10;
    const int DEFAULT_SUPER_EASE = 20;

    public LevelProperties() { }

    /// <summary>
    /// Keeps the parts it is given without copying them; Clone passes in copies.
    /// </summary>
    public LevelProperties(float duration, Level.Badge badge, float assist, int ease, int superEase, LevelShapeProperties? shape,
        CannonsProperties? cannons, SegmentationOverridesProperties? segmentationOverrides, GoalsProperties? goals, BoardProperties? board)
    {
        this.duration = duration;
        this.badge = badge;
        this.assist = assist;
        this.ease = ease;
        this.superEase = superEase;
        this.shape = shape;
        this.cannons = cannons;
        this.segmentationOverrides = segmentationOverrides;
        this.goals = goals;
        this.board = board;
    }

    public LevelProperties(JsonNode json) => Deserialize(json);

    /// <summary>Reads a built-in level; an error when there is none.</summary>
    public LevelProperties(string path) : this(JSONUtils.LoadResource(path)) { }

    /// <summary>Seconds, before anything lengthens or shortens them.</summary>
    public float duration { get; set; }
    public Level.Badge badge { get; set; }

    /// <summary>How many of a hundred goal and special items are dropped on top of the heap.</summary>
    public float assist { get; set; }

    /// <summary>Attempts until the easy variant is played.</summary>
    public int ease { get; set; }

    /// <summary>Attempts until the heap gets smaller.</summary>
    public int superEase { get; set; }
    /// <summary>
    /// Equals compares shapes by their id, and takes null for an empty id.
    /// </summary>
    public LevelShapeProperties? shape { get; set; }
    /// <summary>
    /// Null means no cannons. Equals treats that like cannons with a count of 0.
    /// </summary>
    public CannonsProperties? cannons { get; set; }
    public SegmentationOverridesProperties? segmentationOverrides { get; set; }
    public GoalsProperties? goals { get; set; }
    public BoardProperties? board { get; set; }

    public void Deserialize(JsonNode json)
    {
        // Checked before anything is assigned, so a wrong kind of node throws and leaves the
        // record as it was.
        if (!json.isObject)
            throw new FormatException("A level is a JSON object.");
        duration = json["duration"].asFloat;
        badge = JSONUtils.DecodeEnum(json["badge"], Level.Badge.NONE);
        assist = json["assist"].asFloat;
        ease = json["ease"].isAbsent ? DEFAULT_EASE : json["ease"].asInt;
        superEase = json["superEase"].isAbsent ? DEFAULT_SUPER_EASE : json["superEase"].asInt;
        // Shape, cannons and overrides become null when absent, which also clears what the record
        // held before. Goals and board are built in either case, so they aren't null after
        // reading.
        shape = json["shape"].isAbsent ? null : new(json["shape"]);
        cannons = json["cannons"].isAbsent ? null : new(json["cannons"]);
        segmentationOverrides = json["segmentationOverrides"].isAbsent ? null : new(json["segmentationOverrides"]);
        goals = new(json["goals"]);
        board = new(json["board"]);
    }

    public JsonNode Serialize()
    {
        var json = JsonNode.NewObject();
        json["duration"] = duration;
        json["badge"] = JSONUtils.EncodeEnum(badge);
        json["assist"] = assist;
        json["ease"] = ease;
        json["superEase"] = superEase;
        // A shape without an id is left out, and so reads back as null.
        if (shape is { id.Length: > 0 })
            json["shape"] = shape.Serialize();
        // Cannons in ITEM mode need an item to be written; in other modes a count above 0 is
        // enough. With a count of 3, ITEM mode and an empty item, nothing is written and reading
        // gives null.
        if (cannons is { count: > 0 } && (cannons.mode != Cannon.Mode.ITEM || cannons.item.Length > 0))
            json["cannons"] = cannons.Serialize();
        if (!SegmentationOverridesProperties.IsNullOrDefault(segmentationOverrides))
            json["segmentationOverrides"] = segmentationOverrides!.Serialize();
        // Goals and board are written even when null, as empty ones, so both keys are there for
        // Deserialize.
        json["goals"] = (goals ?? new()).Serialize();
        json["board"] = (board ?? new()).Serialize();
        return json;
    }

    /// <summary>
    /// The parts are cloned along with the record, since a copy that shared its board would pass
    /// changes on to other holders of the catalogue's record.
    /// </summary>
    public LevelProperties Clone() => new(duration, badge, assist, ease, superEase, shape?.Clone(), cannons?.Clone(),
        segmentationOverrides?.Clone(), goals?.Clone(), board?.Clone());

    /// <summary>What is absent equals what is there but says nothing.</summary>
    public bool Equals(LevelProperties? other) =>
        other != null && duration == other.duration && badge == other.badge && assist == other.assist && ease == other.ease && superEase == other.superEase
        && (shape?.id ?? "") == (other.shape?.id ?? "")
        && (cannons != null && other.cannons != null ? cannons.Equals(other.cannons) : (cannons ?? other.cannons) is null or { count: 0 })
        && (segmentationOverrides ?? new()).Equals(other.segmentationOverrides)
        && (goals == null ? other.goals == null : goals.Equals(other.goals))
        && (board == null ? other.board == null : board.Equals(other.board));
}

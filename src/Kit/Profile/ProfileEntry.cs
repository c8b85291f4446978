namespace Tumblebox;

/// <summary>
/// A part of the profile that one feature owns. Setters never save: whoever changes something calls
/// <see cref="Profile.Save"/> when all of it is done.
/// </summary>
public abstract class ProfileEntry
{
    protected ProfileEntry(string key)
    {
        this.key = key;
        Reset();
    }

    /// <summary>Its name in the file.</summary>
    public string key { get; }

    /// <summary>Puts the defaults in place; also runs when the entry is made, after its fields' initialisers. Whoever wants others than 0 sets them after this.</summary>
    public virtual void Reset() => SavedAttribute.Load(this, JsonNode.absent);

    /// <summary>What is missing from an object reads as 0, false or empty; an absent object changes nothing.</summary>
    /// <param name="version">The file's <see cref="Profile.FORMAT_VERSION"/>.</param>
    public virtual void Load(JsonNode data, int version)
    {
        if (!data.isAbsent)
            SavedAttribute.Load(this, data);
    }

    /// <param name="timestamp">The time to note down; the minimum date stands for now.</param>
    public virtual JsonNode Save(DateTime timestamp) => SavedAttribute.Save(this);
}

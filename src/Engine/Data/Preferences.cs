namespace Tumblebox.Engine;

/// <summary>
/// Small settings of this machine, apart from the player's profile. Changes are kept in memory until
/// <see cref="Save"/>, which also runs when the game is paused or left.
/// </summary>
public static class Preferences
{
    static JsonFile? m_file;
    static bool m_changed;

    /// <summary>Somebody wants nothing to stay of them.</summary>
    static bool m_isForgetting;

    static JsonFile file => m_file ??= Open();
    static JsonNode values => file.content;

    public static bool Has(string key) => values.Has(key);

    public static string GetString(string key, string defaultValue = "") => Has(key) ? values[key].asString : defaultValue;

    public static int GetInt(string key, int defaultValue = 0) => Has(key) ? values[key].asInt : defaultValue;

    public static float GetFloat(string key, float defaultValue = 0) => Has(key) ? values[key].asFloat : defaultValue;

    public static void Set(string key, string value) => Change(key, value);

    public static void Set(string key, int value) => Change(key, value);

    public static void Set(string key, float value) => Change(key, value);

    public static void Delete(string key) => m_changed |= values.Remove(key);

    /// <param name="kept">Keys that stay.</param>
    public static void DeleteAll(params string[] kept)
    {
        m_isForgetting = true;
        foreach (var (key, _) in values.members.ToArray())
        {
            if (!kept.Contains(key))
                Delete(key);
        }
    }

    /// <summary>What a full or locked disk doesn't take stays in memory, and is tried again the next time.</summary>
    public static void Save()
    {
        if (!m_changed || !file.Save(m_isForgetting))
            return;
        m_changed = m_isForgetting = false;
    }

    static void Change(string key, JsonNode value)
    {
        values[key] = value;
        m_changed = true;
    }

    static JsonFile Open()
    {
        App.OnPaused += isPaused =>
        {
            if (isPaused)
                Save();
        };
        return new(Path.Combine(Folders.persistent, "preferences.json"));
    }
}

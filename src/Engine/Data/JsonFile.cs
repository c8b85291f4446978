using System.Text.Json;

namespace Tumblebox.Engine;

/// <summary>
/// One JSON object that is kept in a file, and read once. A file that another program keeps to itself is not taken for an empty one: nothing is written
/// over it until the next start has read it. One that makes no sense stays beside the one that takes its place.
/// </summary>
public sealed class JsonFile
{
    readonly string m_path;
    readonly bool m_isOutOfReach;
    string? m_keepOldAs;

    public JsonFile(string path)
    {
        m_path = path;
        try
        {
            if (File.Exists(path) && JsonNode.Parse(SafeFile.Read(path)) is { isObject: true } read)
                content = read;
        }
        catch (JsonException error)
        {
            m_keepOldAs = path + ".damaged";
            Log.Warning($"\"{Path.GetFileName(path)}\" makes no sense: {error.Message}");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            m_isOutOfReach = true;
            Log.Warning($"\"{Path.GetFileName(path)}\" is there, but can't be read now: {error.Message}");
        }
    }

    /// <summary>What is changed here is kept by the next <see cref="Save"/>.</summary>
    public JsonNode content { get; } = JsonNode.NewObject();

    /// <summary>False when it couldn't be written: it stays in memory, and the next call tries again.</summary>
    public bool Save()
    {
        if (m_isOutOfReach)
            return false;
        try
        {
            SafeFile.Write(m_path, content.ToString(true), m_keepOldAs);
            m_keepOldAs = null;
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"\"{Path.GetFileName(m_path)}\" could not be written: {error.Message}");
            return false;
        }
    }
}

using System.Text.Json;

namespace Tumblebox.Engine;

/// <summary>
/// One JSON document that is kept in a file, and read once. It lies there twice, and once more as it was a while ago: when one of them is emptied or
/// spoilt, nothing is lost. A file that another program keeps to itself is not taken for an empty one: where nothing stands in for it, nothing is written
/// over it until the next start has read it. What makes no sense at all stays beside what takes its place.
/// </summary>
public sealed class JsonFile
{
    const string COPY = ".copy";
    const string OLDER = ".older";
    const string DAMAGED = ".damaged";

    /// <summary>By then the system has surely brought a file to the disk itself; a power cut can spoil all that is younger.</summary>
    static readonly TimeSpan SETTLED = TimeSpan.FromMinutes(1);

    readonly string m_path;
    bool m_isDamaged;

    /// <param name="isList">Otherwise it holds an object.</param>
    public JsonFile(string path, bool isList = false)
    {
        m_path = path;
        content = isList ? JsonNode.NewArray() : JsonNode.NewObject();
        // Whoever deletes it wants it gone.
        if (!File.Exists(path))
            return;
        foreach (var file in new[] { path, path + COPY, path + OLDER }.Where(File.Exists))
        {
            try
            {
                var read = JsonNode.Parse(SafeFile.Read(file));
                if (read.kind != content.kind)
                    throw new JsonException($"it holds no {content.kind}.");
                // It would be written over what is newer, and can only not be read now.
                if (isOutOfReach && File.GetLastWriteTimeUtc(file) < File.GetLastWriteTimeUtc(path))
                    return;
                content = read;
                isOutOfReach = false;
                if (!m_isDamaged)
                    return;
                // The next mishap must find two of them again.
                m_isDamaged = false;
                Save();
                return;
            }
            catch (JsonException error)
            {
                m_isDamaged = true;
                Log.Warning($"\"{Path.GetFileName(file)}\" makes no sense: {error.Message}");
            }
            catch (Exception error) when (SafeFile.IsRefusal(error))
            {
                isOutOfReach = true;
                Log.Warning($"\"{Path.GetFileName(file)}\" is there, but can't be read now: {error.Message}");
            }
        }
    }

    /// <summary>What is changed here is kept by the next <see cref="Save"/>.</summary>
    public JsonNode content { get; set; }

    /// <summary>There is more than <see cref="content"/> says.</summary>
    public bool isOutOfReach { get; }

    /// <summary>False when it couldn't be written: it stays in memory, and the next call tries again.</summary>
    /// <param name="isForgetting">Nothing stays of what it held before.</param>
    public bool Save(bool isForgetting = false)
    {
        if (isOutOfReach)
            return false;
        try
        {
            var text = content.ToString(true);
            SafeFile.Write(m_path, text, m_isDamaged ? m_path + DAMAGED : null);
            m_isDamaged = false;
            if (File.Exists(m_path + COPY) && DateTime.UtcNow - File.GetLastWriteTimeUtc(m_path + COPY) > SETTLED)
                File.Move(m_path + COPY, m_path + OLDER, overwrite: true);
            SafeFile.Write(m_path + COPY, text);
            if (isForgetting)
            {
                foreach (var old in Directory.GetFiles(Path.GetDirectoryName(m_path)!, Path.GetFileName(m_path) + ".*").Where(file => file != m_path && file != m_path + COPY))
                    File.Delete(old);
            }
            return true;
        }
        catch (Exception error) when (SafeFile.IsRefusal(error))
        {
            Log.Warning($"\"{Path.GetFileName(m_path)}\" could not be written: {error.Message}");
            return false;
        }
    }
}

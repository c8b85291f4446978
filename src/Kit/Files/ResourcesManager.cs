using System.Collections;
using System.Text.Json;

namespace Tumblebox;

/// <summary>The one way to things by their path: what came with the game first, then what was downloaded.</summary>
public sealed class ResourcesManager : Component
{
    static ResourcesManager? m_instance;

    public static ResourcesManager instance => m_instance!;

    public static void Init() => RemoteAssetsManager.Init();

    /// <summary>Null when neither has it.</summary>
    public static T? Load<T>(string path) where T : class => Resources.Load<T>(path) is { } builtIn ? builtIn : RemoteAssetsManager.Load<T>(path);

    /// <summary>A text as JSON, by its path with or without an extension; JSON's null when there is none that can be read.</summary>
    public static JsonNode Load(string path)
    {
        var found = Read(static path => Load<TextResource>(path) is { } text ? JsonNode.Parse(text.text) : JsonNode.none);
        return found.isAbsent ? Read(JSONUtils.LoadResource) : found;

        JsonNode Read(Func<string, JsonNode> read)
        {
            try
            {
                return read(path);
            }
            catch (Exception error) when (error is JsonException or ArgumentException)
            {
                return JsonNode.none;
            }
        }
    }

    /// <summary>Steps for a routine. Calls back with null when neither has it, or when the download takes longer than so many seconds.</summary>
    public static IEnumerator LoadAsync<T>(string path, Action<T?> callback, float timeout) where T : class
    {
        var builtIn = Resources.LoadAsync<T>(path);
        yield return builtIn;
        var found = builtIn.result;
        if (found == null)
        {
            var hasAnswer = false;
            var end = Time.unscaledNow + timeout;
            instance.StartRoutine(RemoteAssetsManager.LoadAsync<T>(path, Take, timeout));
            yield return Wait.Until(() => hasAnswer || Time.unscaledNow >= end);

            void Take(T? downloaded) => (found, hasAnswer) = (downloaded, true);
        }
        callback(found);
    }

    protected override void Wake()
    {
        if (m_instance == null)
            m_instance = this;
    }
}

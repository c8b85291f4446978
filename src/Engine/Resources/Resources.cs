namespace Tumblebox.Engine;

/// <summary>
/// What lies under "assets/", by path without an extension and by type: <see cref="TextResource"/>, <see cref="Template"/>,
/// <see cref="Texture"/>, <see cref="Sprite"/>, <see cref="AudioClip"/>, <see cref="ModelData"/>. Files written on this machine come first, then
/// the game's own, then those of added sources.
/// </summary>
public static class Resources
{
    sealed class Entry(object value)
    {
        public object? held = value;
        public readonly WeakReference known = new(value);
    }

    static Dictionary<(Type type, string path), Entry>? m_entries;
    static Dictionary<Type, ResourceKind>? m_kinds;
    static List<IResourceSource>? m_sources;

    static Dictionary<Type, ResourceKind> kinds => m_kinds ??= new()
    {
        [typeof(TextResource)] = new([".json", ".txt", ".xml"], static file => new TextResource(ReadText(file)), isKept: false),
        [typeof(Template)] = new([".xml"], Template.Read, needsGame: true),
        [typeof(AnimationMachine)] = new([".xml"], MachineReader.Read, needsGame: true),
        [typeof(Texture)] = new([".png", ".jpg"], static file => TextureReader.Read(file.content, Path.GetExtension(file.name))),
        [typeof(Sprite)] = new([".png", ".jpg"], static file => Load<Texture>(file.path) is { } texture ? new Sprite(texture, new(0, 0, texture.width, texture.height), default) : null, needsGame: true),
        [typeof(AudioClip)] = new([".ogg", ".wav"], AudioClip.Read),
        [typeof(ParticleEffect)] = new([".xml"], ParticleEffect.Read),
        [typeof(ModelData)] = new([".model"], static file => ModelData.Read(new MemoryStream(file.content))),
    };

    /// <summary>Null when there is none, or none of that type; a thing is loaded once and kept until <see cref="ReleaseUnused"/>.</summary>
    public static T? Load<T>(string path) where T : class => (T?)Load(typeof(T), path);

    /// <summary>Reads it on another thread; the result is there in a later frame.</summary>
    public static ResourceLoad<T> LoadAsync<T>(string path) where T : class
    {
        if (FindKept(typeof(T), path) is { } kept)
            return new((T)kept);
        var kind = GetKind(typeof(T));
        var sources = m_sources?.ToArray() ?? [];
        var work = Task.Run(() => kind.needsGame ? ReadFiles(kind, path, sources).FirstOrDefault() : Make(kind, path, sources));
        return new(work, made => (T?)Keep(typeof(T), path, kind.needsGame && made is ResourceFile file ? FindKept(typeof(T), path) ?? Make(kind, file) ?? Make(kind, path, m_sources) : made));
    }

    public static bool IsLoaded<T>(string path) where T : class => FindKept(typeof(T), path) != null;

    public static bool Exists<T>(string path) where T : class => Exists(typeof(T), path);

    /// <summary>Forgets what nobody refers to any longer, and lets it be cleaned up beside the game.</summary>
    public static void ReleaseUnused()
    {
        foreach (var (key, entry) in m_entries ?? [])
        {
            entry.held = null;
            if (!entry.known.IsAlive)
                m_entries!.Remove(key);
        }
        if (App.hasWindow)
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
    }

    /// <summary>Files to look for where the game has none of its own.</summary>
    public static void AddSource(IResourceSource source) => (m_sources ??= []).Add(source);

    internal static bool IsResource(Type type) => kinds.ContainsKey(type);

    internal static object? Load(Type type, string path)
    {
        if (FindKept(type, path) is { } kept)
            return kept;
        return Keep(type, path, Make(GetKind(type), path, m_sources));
    }

    internal static bool Exists(Type type, string path)
    {
        foreach (var extension in GetKind(type).extensions)
        {
            if (Folders.Find(path + extension) != null || m_sources?.Exists(s => s.Has(path + extension)) == true)
                return true;
        }
        return false;
    }

    internal static string ReadText(ResourceFile file)
    {
        using var reader = new StreamReader(new MemoryStream(file.content));
        return reader.ReadToEnd();
    }

    static ResourceKind GetKind(Type type) => kinds.TryGetValue(type, out var kind) ? kind : throw new ArgumentException($"{type.Name} is no type of resource.");

    static object? FindKept(Type type, string path)
    {
        if (m_entries == null || !m_entries.TryGetValue((type, path), out var entry))
            return null;
        return entry.held ??= entry.known.Target;
    }

    static object? Keep(Type type, string path, object? made)
    {
        if (made == null || !GetKind(type).isKept)
            return made;
        // Somebody may have loaded it while this one was on its way: all share the first.
        if (FindKept(type, path) is { } first)
            return first;
        (m_entries ??= [])[(type, path)] = new(made);
        return made;
    }

    /// <summary>The files that a path can mean, the one that counts first.</summary>
    static IEnumerable<ResourceFile> ReadFiles(ResourceKind kind, string path, IReadOnlyList<IResourceSource>? sources)
    {
        foreach (var extension in kind.extensions)
        {
            foreach (var file in Folders.FindAll(path + extension))
                yield return new(path, path + extension, SafeFile.Read(file));
        }
        foreach (var source in sources ?? [])
        {
            foreach (var extension in kind.extensions)
            {
                if (source.Read(path + extension) is { } content)
                    yield return new(path, path + extension, content);
            }
        }
    }

    /// <summary>A file of the player's own that can't be read doesn't hide the good one that came with the game.</summary>
    static object? Make(ResourceKind kind, string path, IReadOnlyList<IResourceSource>? sources)
    {
        foreach (var file in ReadFiles(kind, path, sources))
        {
            if (Make(kind, file) is { } made)
                return made;
        }
        return null;
    }

    static object? Make(ResourceKind kind, ResourceFile file)
    {
        try
        {
            return kind.read(file);
        }
        catch (Exception error)
        {
            Log.Error($"{file.name} can't be read: {error.Message}");
            return null;
        }
    }
}

namespace Tumblebox;

/// <summary>The screens or popups that a table names, made from their templates when they are needed.</summary>
/// <param name="container">Every view fills it.</param>
/// <param name="read">Makes sense of an entry of the table.</param>
/// <param name="prepare">Brings a new view into its hidden state.</param>
sealed class ViewRegistry<T>(Transform container, Func<JsonNode, ViewProperties> read, Action<T> prepare) where T : View
{
    readonly Dictionary<string, ViewProperties> m_properties = [];
    readonly Dictionary<string, T> m_views = [];

    /// <summary>In the table's order.</summary>
    public IEnumerable<string> names => m_properties.Keys;

    public void Load(JsonNode table)
    {
        foreach (var (name, entry) in table.members)
            m_properties[name] = read(entry);
    }

    /// <summary>Makes those that are to be ready before anybody asks for them.</summary>
    public void CreateInitial()
    {
        foreach (var (name, properties) in m_properties)
        {
            if (properties.creationMode is View.CreationMode.ON_INIT or View.CreationMode.ON_INIT_OR_LEVEL_UNLOADED)
                GetOrCreate(name);
        }
    }

    public ViewProperties? GetProperties(string? name) => name == null ? null : m_properties.GetValueOrDefault(name);

    /// <summary>Null while it doesn't exist.</summary>
    public T? Get(string? name) => name != null && m_views.TryGetValue(name, out var view) && view != null ? view : null;

    /// <summary>Null when there is no such view, or when its template is broken, which is logged.</summary>
    public T? GetOrCreate(string? name)
    {
        var view = Get(name);
        if (view != null || string.IsNullOrEmpty(name))
            return view;
        if (GetProperties(name) is not { } properties)
        {
            Log.ErrorOnce($"There is no {typeof(T).Name} \"{name}\".");
            return null;
        }
        try
        {
            view = m_views[name] = Create(name, properties.prefab);
        }
        catch (Exception error)
        {
            Log.Error($"\"{name}\" can't be made: {error.Message}");
            return null;
        }
        prepare(view);
        return view;
    }

    /// <summary>Reads what a view is made of. False when that isn't needed.</summary>
    public bool Read(string name) =>
        Get(name) == null && GetProperties(name) is { } properties && !Resources.IsLoaded<Template>(properties.prefab) && ResourcesManager.Load<Template>(properties.prefab) != null;

    public void Destroy(string name)
    {
        if (m_views.Remove(name, out var view) && view != null)
            view.sceneObject.Destroy();
    }

    T Create(string name, string prefab)
    {
        var template = ResourcesManager.Load<Template>(prefab) ?? throw new FileNotFoundException($"there is no template \"{prefab}\".");
        var made = template.Create(container, active: false);
        var view = made.Get<T>();
        if (view == null)
        {
            made.Destroy();
            throw new InvalidDataException($"\"{prefab}\" has no {typeof(T).Name}.");
        }
        made.name = name;
        var rectangle = view.rectTransform;
        (rectangle.anchorMin, rectangle.anchorMax) = (Vector2.Zero, Vector2.One);
        rectangle.sizeDelta = rectangle.anchoredPosition = Vector2.Zero;
        made.SetActive(true);
        return view;
    }
}

namespace Tumblebox;

/// <summary>Asks for one of a few named values; a tap answers, also on the one that is chosen already.</summary>
public abstract class LevelEditorSelectionPopup<T> : LevelEditorPopup where T : struct, Enum
{
    List<Toggle> m_options = [];
    [Part] ToggleGroup m_toggles = null!;

    /// <summary>What the value is called in the question and in the answer.</summary>
    protected abstract string key { get; }

    protected override void OnInit()
    {
        m_options = m_toggles.GetAllInChildren<Toggle>(inactive: true);
        for (var i = 0; i < m_options.Count; i++)
        {
            var value = Enum.GetValues<T>()[i];
            m_options[i].OnChanged += _ => Close(false, key, value);
        }
    }

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        var chosen = GetParam(param, key, default(T));
        var hidden = GetParam<List<T>>(param, "filter", []);
        for (var i = 0; i < m_options.Count; i++)
        {
            var value = Enum.GetValues<T>()[i];
            m_options[i].SetSilently(value.Equals(chosen));
            m_options[i].sceneObject.SetActive(!hidden.Contains(value));
        }
    }
}

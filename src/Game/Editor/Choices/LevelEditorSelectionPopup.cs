namespace Tumblebox;

/// <summary>Asks for one of a few named values; a tap answers, also on the one that is chosen already.</summary>
public abstract class LevelEditorSelectionPopup<T> : LevelEditorPopup where T : struct, Enum
{
    [Part] ToggleGroup m_toggles = null!;

    /// <summary>What the value is called in the question and in the answer.</summary>
    protected abstract string key { get; }

    protected override void OnInit()
    {
        var toggles = m_toggles.GetAllInChildren<Toggle>(inactive: true);
        for (var i = 0; i < toggles.Count; i++)
        {
            var value = Enum.GetValues<T>()[i];
            toggles[i].OnChanged += _ => Close(false, key, value);
        }
    }

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        var chosen = GetParam(param, key, default(T));
        var hidden = GetParam<List<T>>(param, "filter", []);
        var toggles = m_toggles.GetAllInChildren<Toggle>(inactive: true);
        for (var i = 0; i < toggles.Count; i++)
        {
            var value = Enum.GetValues<T>()[i];
            toggles[i].SetSilently(value.Equals(chosen));
            toggles[i].sceneObject.SetActive(!hidden.Contains(value));
        }
    }
}

using System.Collections;

namespace Tumblebox;

/// <summary>One of many, below each other.</summary>
public sealed class DebugToggleGroupControl : DebugControl
{
    readonly List<(DebugToggle toggle, object data)> m_toggles = [];
    Func<object?>? m_getValue;
    Action<object?>? m_setValue;

    public static DebugToggleGroupControl Create(Transform parent, string[]? texts, object[]? data, Func<object?>? getValue, Action<object?>? setValue, bool isTop, bool isBottom)
    {
        var row = Create<DebugToggleGroupControl>(parent, "Toggles");
        (row.m_getValue, row.m_setValue) = (getValue, setValue);
        row.SetContent(texts, data, isTop, isBottom);
        return row;
    }

    /// <summary>Takes the place of what was there to choose from.</summary>
    public void SetContent(string[]? texts, object[]? data, bool isTop, bool isBottom)
    {
        foreach (var (toggle, _) in m_toggles)
            toggle.sceneObject.Destroy();
        m_toggles.Clear();
        if (texts != null && data != null && texts.Length == data.Length)
        {
            for (var i = 0; i < texts.Length; i++)
                m_toggles.Add((DebugToggle.Create(transform, texts[i], OnToggled, isTop && i == 0, isBottom && i == texts.Length - 1), data[i]));
        }
        Refresh();
    }

    public void SetSelected(object? data)
    {
        foreach (var (toggle, own) in m_toggles)
            toggle.isOn = Equals(own, data);
    }

    public object? GetSelectedData() => m_toggles.Find(static t => t.toggle.isOn).data;

    public override void Refresh()
    {
        if (m_getValue != null)
            SetSelected(m_getValue());
    }

    /// <summary>The chosen one can't be switched off: that chooses it again.</summary>
    void OnToggled()
    {
        if (GetSelectedData() == null)
            Refresh();
        Act(() => m_setValue?.Invoke(GetSelectedData() ?? m_getValue?.Invoke()));
        // The page may have made its rows anew.
        if (isActiveAndEnabled)
            StartRoutine(ShowOutcome());
    }

    /// <summary>What was chosen may not have begun. If it has, its manager may notice that a frame later.</summary>
    IEnumerator ShowOutcome()
    {
        yield return null;
        Refresh();
    }
}

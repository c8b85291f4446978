namespace Tumblebox.Engine;

/// <summary>A list of any length that only makes the rows one sees, and uses them again.</summary>
public sealed class RowList : Component
{
    public IRowSource? source { get; set; }

    /// <summary>The path of a row's template.</summary>
    public string row { get; set; } = "";
    public float spacing { get; set; }

    /// <summary>Starts anew at the top.</summary>
    public void Reload() => throw new NotImplementedException();

    /// <summary>Rows were added or changed: what one sees stays where it is.</summary>
    public void Refresh() => throw new NotImplementedException();
}

public interface IRowSource
{
    int GetItemCount();
    void SetCell(SceneObject cell, int index);
}

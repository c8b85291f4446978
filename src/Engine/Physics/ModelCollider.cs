namespace Tumblebox.Engine;

/// <summary>The convex parts of a model. Things push each other by its outline; questions find the exact parts.</summary>
public sealed class ModelCollider : Collider
{
    string m_model = "";
    ModelData? m_data;

    /// <summary>A path below "Models/", such as "Items/apple".</summary>
    public string model
    {
        get => m_model;
        set
        {
            m_data = null;
            Change(ref m_model, value);
        }
    }

    /// <summary>For models that have no file.</summary>
    internal ModelData? data
    {
        get => m_data ??= m_model.Length > 0 ? Resources.Load<ModelData>("Models/" + m_model) : null;
        set => Change(ref m_data, value);
    }

    private protected override Convex MakeOutline() => Simulation.current.GetConvexes(this)[0];

    private protected override Convex[] MakeParts() => Simulation.current.GetConvexes(this)[1..];
}

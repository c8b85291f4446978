namespace Tumblebox.Engine;

/// <summary>The convex parts of a model. Things push each other by its outline; questions find the exact parts.</summary>
public sealed class ModelCollider : Collider
{
    string m_model = "";
    ModelData? m_data;

    /// <summary>A path below "Models/", such as "Items/apple"; without one, what the object's renderer shows.</summary>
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
        get => m_data ??= Resources.Load<ModelData>("Models/" + FindModel());
        set => Change(ref m_data, value);
    }

    string FindModel()
    {
        var renderer = m_model.Length > 0 ? null : Get<ModelRenderer>();
        return renderer == null ? m_model : renderer.model;
    }

    private protected override Convex MakeOutline() => Simulation.current.GetConvexes(this)[0];

    private protected override Convex[] MakeParts() => Simulation.current.GetConvexes(this)[1..];
}

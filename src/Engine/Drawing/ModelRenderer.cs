namespace Tumblebox.Engine;

/// <summary>Draws a model made by the workshop.</summary>
public sealed class ModelRenderer : Renderer
{
    string m_model = "";
    ModelData? m_data;

    /// <summary>A path below "Models/", such as "Items/apple".</summary>
    public string model
    {
        get => m_model;
        set
        {
            m_model = value;
            m_data = null;
        }
    }

    internal override Bounds localBounds => data?.bounds ?? default;

    /// <summary>Without hulls it is the tray around the heap, or a ring on the ground.</summary>
    internal override bool isSolid => data is { hulls.Length: > 0 };

    ModelData? data => m_data ??= m_model.Length == 0 ? null : Resources.Load<ModelData>("Models/" + m_model);

    /// <summary>Shows a model that lies in no file.</summary>
    internal void Show(ModelData data) => m_data = data;

    internal override MeshData? GetMesh(int detail) => data is { lods.Length: > 0 } model ? model.lods[Math.Min(detail, model.lods.Length - 1)] : null;
}

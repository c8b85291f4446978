using System.Numerics;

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

    public override Bounds bounds
    {
        get
        {
            var matrix = transform.matrix;
            if (data is not { } model)
                return new(matrix.Translation, Vector3.Zero);
            var half = model.bounds.extents;
            var x = new Vector3(matrix.M11, matrix.M12, matrix.M13) * half.X;
            var y = new Vector3(matrix.M21, matrix.M22, matrix.M23) * half.Y;
            var z = new Vector3(matrix.M31, matrix.M32, matrix.M33) * half.Z;
            return new(Vector3.Transform(model.bounds.center, matrix), (Vector3.Abs(x) + Vector3.Abs(y) + Vector3.Abs(z)) * 2);
        }
    }

    ModelData? data => m_data ??= m_model.Length == 0 ? null : Resources.Load<ModelData>("Models/" + m_model);

    /// <summary>Shows a model that lies in no file.</summary>
    internal void Show(ModelData data) => m_data = data;

    internal override MeshData? GetMesh(int detail) => data is { lods.Length: > 0 } model ? model.lods[Math.Min(detail, model.lods.Length - 1)] : null;
}

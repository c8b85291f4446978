using System.Numerics;
using Raylib_cs;

namespace Tumblebox.Engine;

/// <summary>Portraits of models, on nothing, in the light of the board.</summary>
public static class ModelPicture
{
    const int FINER = 2;
    const float MARGIN = 0.04f;
    const float DISTANCE = 6;

    /// <summary>Draws a model so that it fills a square. Without a window the picture is clear.</summary>
    /// <param name="model">A path below "Models/".</param>
    /// <param name="size">In pixels.</param>
    /// <param name="angles">How it is turned from facing the player with its top up; a positive x leans the top towards the player.</param>
    public static Texture Draw(string model, int size, Vector3 angles = default) =>
        Draw(Resources.Load<ModelData>("Models/" + model) ?? throw new FileNotFoundException($"There is no model {model}."), size, angles);

    public static Texture Draw(ModelData model, int size, Vector3 angles = default)
    {
        var texture = new Texture(size, size);
        if (!Host.current.canDraw)
            return texture;
        // It lies on its back, as toys do when they are shown: the sun and the sky are those of the board.
        var turn = Matrix4x4.CreateFromQuaternion(Maths.Euler(angles)) * Matrix4x4.CreateFromQuaternion(Maths.LookRotation(Vector3.UnitY, Vector3.UnitZ));
        var length = model.bounds.size.Length();
        var eye = Vector3.Transform(model.bounds.center, turn) + new Vector3(0, length * DISTANCE, 0);
        var view = Camera.Project(eye, Maths.Euler(90, 0, 0), Frame(model.lods[0], turn, eye, length));
        var renderer = new ModelRenderer();
        renderer.Show(model);

        GpuState.Begin();
        using var picture = new LoosePicture();
        using var small = new GpuTarget(size, size);
        picture.Draw(view, eye, [new(renderer, renderer.material, 0, Color.clear, turn)], new(size * FINER), new(0, 0, size * FINER, size * FINER));
        small.Begin();
        Rlgl.ClearColor(0, 0, 0, 0);
        Rlgl.ClearScreenBuffers();
        picture.Lay(new(0, 0, size, size));
        GpuState.End(new(0, 0, Raylib.GetRenderWidth(), Raylib.GetRenderHeight()));
        texture.SetPixels(Texture.ReadBack(small.texture, size, size));
        return texture;
    }

    /// <summary>A lens that takes in just what the model covers.</summary>
    static Matrix4x4 Frame(MeshData mesh, Matrix4x4 turn, Vector3 eye, float length)
    {
        var (min, max) = (new Vector2(float.PositiveInfinity), new Vector2(float.NegativeInfinity));
        foreach (var corner in mesh.vertices)
        {
            var place = Vector3.Transform(corner.position, turn) - eye;
            var seen = new Vector2(place.X, place.Z) / -place.Y;
            (min, max) = (Vector2.Min(min, seen), Vector2.Max(max, seen));
        }
        var near = length * (DISTANCE - 1);
        var middle = (min + max) / 2 * near;
        var half = MathF.Max(max.X - min.X, max.Y - min.Y) / 2 * (1 + MARGIN * 2) * near;
        return Matrix4x4.CreatePerspectiveOffCenter(middle.X - half, middle.X + half, middle.Y - half, middle.Y + half, near, near + length * 2);
    }
}

using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>
/// Draws a ball with each material, a frame after the other, while the first screens are shown. What a driver does only at the
/// first use of a shader would otherwise stop the first level for a moment.
/// </summary>
sealed class WarmUp
{
    // Like the window's, no power of two: where the processor draws, each kind of size is a program of its own.
    const int SIZE = 36;
    static readonly string[] OTHERS = ["Library", "Passes", "Canvas"];

    // For its first few draws, a driver may compile shaders in a form that it never needs again: so the first tier comes twice.
    readonly Queue<Quality> m_tiers = new([Display.quality, Quality.HIGH, Display.quality]);
    readonly Seen[] m_balls;
    readonly Matrix4x4 m_view = Camera.Project(new(0, 5, 0), Maths.Euler(90, 0, 0), Matrix4x4.CreateOrthographicOffCenter(-1, 1, -1, 1, 1, 10));
    ScenePicture? m_picture;

    public WarmUp()
    {
        var ball = new ModelData([QualityTest.MakeBall()], [], default);
        // Floors have one, and shaders are compiled anew for it.
        var texture = new Texture(SIZE, SIZE);
        m_balls = [.. FindMaterials().Select(shader =>
        {
            var renderer = new ModelRenderer { shader = shader };
            renderer.Show(ball);
            renderer.material.SetTexture("_MainTex", texture);
            return new Seen(renderer, renderer.material, 0, Color.clear, Matrix4x4.Identity);
        })];
    }

    public bool isDone => m_tiers.Count == 0;

    public void Step()
    {
        if (m_picture == null)
        {
            var tier = m_tiers.Peek();
            m_picture = new(SIZE, SIZE, tier, tier == Quality.HIGH ? new(CameraView.SUN_WIDTH) : null);
            m_picture.Begin(m_view, new(0, 5, 0), Color.black);
        }
        m_picture.Continue(m_balls, budget: 1);
        if (!m_picture.isDone)
            return;
        m_picture.Dispose();
        m_picture = null;
        m_tiers.Dequeue();
        if (isDone)
            LinuxMemory.Trim();
    }

    static IEnumerable<string> FindMaterials()
    {
        var root = Path.Combine(Folders.assets, "Shaders");
        return from file in Directory.GetFiles(root, "*.glsl", SearchOption.AllDirectories)
               let name = Path.ChangeExtension(Path.GetRelativePath(root, file), null).Replace('\\', '/')
               where !OTHERS.Contains(name.Split('/')[0])
               select name;
    }
}

using System.Diagnostics;
using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>Draws a fifth of a full heap as finely as possible, and decides by the time that it takes.</summary>
static class QualityTest
{
    const int TOYS = 100;
    const int TURNS = 32;
    const int RINGS = 16;
    const string CARD = "graphicsCard";
    const double FOR_HIGH = 0.0025;
    const double FOR_MEDIUM = 0.008;

    /// <summary>Parts of the names of drivers that play a graphics card on the processor.</summary>
    static readonly string[] PRETENDERS = ["llvmpipe", "softpipe", "swrast", "SwiftShader", "Software Rasterizer", "Basic Render", "GDI Generic"];

    /// <summary>Another graphics card, another answer: laptops have two, and a driver can be missing one day.</summary>
    internal static void ChooseForCard()
    {
        var card = GpuFunctions.current.renderer;
        if (Display.quality == Quality.UNKNOWN || Preferences.GetString(CARD, card) != card)
            Display.quality = Run();
        Preferences.Set(CARD, card);
    }

    static Quality Run()
    {
        // They would take longest of all, and the first picture waits for the answer.
        var renderer = GpuFunctions.current.renderer;
        if (PRETENDERS.Any(name => renderer.Contains(name, StringComparison.OrdinalIgnoreCase)))
            return Quality.LOW;
        var toy = new ModelRenderer();
        toy.Show(new([MakeBall()], [], default));
        var toys = new Seen[TOYS];
        for (var i = 0; i < TOYS; i++)
            toys[i] = new(toy, toy.material, 0, Color.clear, Matrix4x4.CreateTranslation(i % 8 - 3.5f, i % 3, i / 8 - 5));
        var eye = new Vector3(0, 20, 1);
        var view = Camera.Project(eye, Maths.Euler(90, 0, 0), Matrix4x4.CreateOrthographicOffCenter(-4, 4, -7.1f, 7.1f, 1, 40));
        using var picture = new ScenePicture(540, 960, Quality.HIGH);
        // The first toy pays for what is made once.
        Draw(1);
        var best = Draw(TOYS);
        // A machine that is slow beyond doubt isn't kept busy any longer: the loading bar stands still meanwhile.
        if (best < FOR_MEDIUM * 2)
            best = Math.Min(best, Draw(TOYS));
        return best < FOR_HIGH ? Quality.HIGH : best < FOR_MEDIUM ? Quality.MEDIUM : Quality.LOW;

        double Draw(int count)
        {
            var start = Stopwatch.GetTimestamp();
            picture.Begin(view, eye, Color.black);
            picture.Continue(toys.AsSpan(0, count));
            GpuFunctions.current.Finish();
            return Stopwatch.GetElapsedTime(start).TotalSeconds;
        }
    }

    internal static MeshData MakeBall()
    {
        var corners = new List<MeshVertex>();
        var indices = new List<ushort>();
        for (var ring = 0; ring <= RINGS; ring++)
        {
            for (var turn = 0; turn <= TURNS; turn++)
            {
                var (sin, cos) = MathF.SinCos(ring * MathF.PI / RINGS);
                var (x, z) = MathF.SinCos(turn * MathF.Tau / TURNS);
                var n = new Vector3(x * sin, cos, z * sin);
                corners.Add(new(n / 2, (sbyte)(n.X * 127), (sbyte)(n.Y * 127), (sbyte)(n.Z * 127), 127, new(255, 80, 80, 200)));
                if (ring == RINGS || turn == TURNS)
                    continue;
                var at = corners.Count - 1;
                foreach (var corner in (ReadOnlySpan<int>)[at, at + 1, at + TURNS + 1, at + 1, at + TURNS + 2, at + TURNS + 1])
                    indices.Add((ushort)corner);
            }
        }
        return new([.. corners], [.. indices]);
    }
}

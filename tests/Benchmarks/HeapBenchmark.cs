using System.Diagnostics;
using System.Numerics;
using Tumblebox.Engine;

namespace Tumblebox.Benchmarks;

/// <summary>Three hundred toys in the tray, by themselves: what the drawing and the physics cost.</summary>
static class HeapBenchmark
{
    const int TOYS = 300;
    const float WIDTH = 6.9f;
    const float DEPTH = 9.5f;

    public static double MeasureStep()
    {
        var host = new HeadlessHost { frameTime = Time.STEP };
        host.Start(Fill);
        host.RunFrames(10);
        return Median(60, host.Step);
    }

    public static double CountRestless()
    {
        var host = new HeadlessHost();
        host.Start(Fill);
        host.RunSeconds(2);
        return Scene.FindAll<Body>().Count(body => body.velocity.Length() > 0.3f);
    }

    public static double MeasureFrames()
    {
        var host = OpenWindow();
        host.Step();
        var median = Median(40, host.Step, host);
        Close(host);
        return median;
    }

    /// <summary>The best of a few tries: the first ones run code that is still being compiled, and other programs only ever slow one down.</summary>
    public static double Best(Func<double> measure)
    {
        const int TRIES = 4;
        return Enumerable.Range(0, TRIES).Min(_ => measure());
    }

    static WindowHost OpenWindow()
    {
        var host = new WindowHost("Tumblebox");
        host.Start(() =>
        {
            GameBenchmark.BeginAnew();
            Display.quality = Quality.LOW;
            // As fast as it can: the wait for the next frame is no work.
            App.frameRate = 1000;
            Fill();
        });
        return host;
    }

    public static void Close(WindowHost host)
    {
        host.Quit();
        host.Step();
    }

    /// <param name="window">If given, only frames count that bring a picture: where little moves, most have nothing to draw.</param>
    public static double Median(int count, Action run, WindowHost? window = null)
    {
        const int PATIENCE = 10;
        var times = new List<double>(count);
        for (var i = 0; i < count * PATIENCE && times.Count < count; i++)
        {
            var (pictures, start) = (window?.pictureCount, Stopwatch.GetTimestamp());
            run();
            if (window == null || window.pictureCount > pictures)
                times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        times.Sort();
        return times[times.Count / 2];
    }

    static void Fill()
    {
        Resources.Load<Template>("Prefabs/Level/Camera")?.Create();
        AddWall(new(0, -2, 1), new(WIDTH + 8, 4, DEPTH + 8));
        AddWall(new(-WIDTH / 2 - 2, 20, 1), new(4, 48, DEPTH + 8));
        AddWall(new(WIDTH / 2 + 2, 20, 1), new(4, 48, DEPTH + 8));
        AddWall(new(0, 20, 1 - DEPTH / 2 - 2), new(WIDTH + 8, 48, 4));
        AddWall(new(0, 20, 1 + DEPTH / 2 + 2), new(WIDTH + 8, 48, 4));
        var models = Directory.GetFiles(Path.Combine(Folders.assets, "Models", "Items"), "*.model").Order(StringComparer.Ordinal).ToArray();
        for (var i = 0; i < TOYS; i++)
        {
            // Asleep until it is complete.
            var toy = new SceneObject("toy", active: false);
            toy.transform.SetPose(new(Rng.Range(-2.8f, 2.8f), 1 + i / 30 * 0.9f, Rng.Range(-3f, 5f)), Rng.rotation);
            toy.Add<ModelRenderer>().model = "Items/" + Path.GetFileNameWithoutExtension(models[i / 3 % models.Length]);
            toy.Add<ModelCollider>();
            toy.Add<Body>();
            toy.SetActive(true);
        }
    }

    static void AddWall(Vector3 place, Vector3 size)
    {
        var wall = new SceneObject("wall");
        wall.transform.position = place;
        wall.Add<BoxCollider>().size = size;
    }
}

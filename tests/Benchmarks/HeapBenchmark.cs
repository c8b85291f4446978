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

    public static double MeasureMemory()
    {
        const int FRAMES = 200;
        var host = new HeadlessHost();
        host.Start(Fill);
        host.RunSeconds(8);
        var before = GC.GetAllocatedBytesForCurrentThread();
        host.RunFrames(FRAMES);
        return (GC.GetAllocatedBytesForCurrentThread() - before) / (double)FRAMES;
    }

    public static double MeasureFrames(bool isFalling)
    {
        var host = new WindowHost("Tumblebox");
        host.Start(() =>
        {
            Display.quality = Quality.LOW;
            // As fast as it can: the wait for the next frame is no work.
            App.frameRate = 1000;
            Fill();
        });
        var start = Time.unscaledNow;
        while (!isFalling && Time.unscaledNow < start + 10)
            host.Step();
        host.Step();
        var median = Median(isFalling ? 40 : 120, host.Step);
        host.Quit();
        host.Step();
        return median;
    }

    static double Median(int count, Action run)
    {
        var times = new double[count];
        for (var i = 0; i < count; i++)
        {
            var start = Stopwatch.GetTimestamp();
            run();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        Array.Sort(times);
        return times[count / 2];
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

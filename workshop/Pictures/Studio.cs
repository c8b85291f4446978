using System.Diagnostics;

namespace Tumblebox.Workshop;

/// <summary>The game's own renderer in a hidden window, and the packing of what it draws.</summary>
static class Studio
{
    /// <summary>Opens the window; everything else here needs it. Without a screen, run the workshop under xvfb-run.</summary>
    public static void Run(Action draw)
    {
        var host = new WindowHost("Workshop") { isHidden = true };
        host.Start(() => Display.quality = Quality.HIGH);
        draw();
        host.Quit();
        host.Step();
    }

    /// <summary>A model on nothing. Long thin things lie across: upright they would be tiny.</summary>
    public static Texture Portray(ModelData model, int size, (float x, float y) view)
    {
        const float LONG = 2.15f, ACROSS = 38;
        return ModelPicture.Draw(model, size, new(view.x, view.y, model.bounds.size.Y > LONG * model.bounds.size.X ? ACROSS : 0));
    }

    /// <summary>Keeps 256 colours: a third of the size, and nobody sees the difference.</summary>
    public static void SavePng(string name, Texture picture) =>
        Assets.Write(name, file => file.Write(Pipe("pngquant", "--quality 60-92 --speed 3 --strip -", picture.ToPng())));

    public static void SaveJpg(string name, Texture picture, int quality = 86) =>
        Assets.Write(name, file => file.Write(Pipe("convert", $"png:- -strip -interlace none -sampling-factor 1x1 -quality {quality} jpg:-", picture.ToPng())));

    static byte[] Pipe(string program, string arguments, byte[] input)
    {
        using var process = Process.Start(new ProcessStartInfo(program, arguments) { RedirectStandardInput = true, RedirectStandardOutput = true })!;
        var feeding = Task.Run(() =>
        {
            using var stream = process.StandardInput.BaseStream;
            stream.Write(input);
        });
        var output = new MemoryStream();
        process.StandardOutput.BaseStream.CopyTo(output);
        feeding.Wait();
        process.WaitForExit();
        return process.ExitCode == 0 ? output.ToArray() : throw new InvalidOperationException($"{program} failed: {process.ExitCode}");
    }
}

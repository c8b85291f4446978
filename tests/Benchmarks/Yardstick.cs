using Raylib_cs;

namespace Tumblebox.Benchmarks;

/// <summary>
/// The same work on every machine, past the game: turned light over a whole picture, which is most of what is drawn at rest. Without a graphics card one
/// machine takes twice as long for it as another, and the game with it.
/// </summary>
/// <param name="findWork">Seconds of processor time so far.</param>
sealed class Yardstick(Func<double> findWork)
{
    const int WIDTH = 540;
    const int HEIGHT = 960;
    const int LIGHT = 512;
    const int LARGE = 1300;
    const int LAYERS = 60;

    // Seconds. Reckoned, not measured: on the machine that held all limits, the same screens took half as much of a core as on one that needs 0.4.
    const double USUAL = 0.2;

    readonly RenderTexture2D m_picture = Raylib.LoadRenderTexture(WIDTH, HEIGHT);
    readonly Texture2D m_light = LoadLight();

    /// <returns>How many times longer this machine takes just now, if it does.</returns>
    public double Measure()
    {
        var start = findWork();
        Raylib.BeginTextureMode(m_picture);
        for (var i = 0; i < LAYERS; i++)
            Raylib.DrawTexturePro(m_light, new(0, 0, LIGHT, LIGHT), new(WIDTH / 2, HEIGHT / 2, LARGE, LARGE), new(LARGE / 2, LARGE / 2), i, Color.White);
        Raylib.EndTextureMode();
        // Only whoever looks at it waits until it is drawn.
        Raylib.UnloadImage(Raylib.LoadImageFromTexture(m_picture.Texture));
        return Math.Max(1, (findWork() - start) / USUAL);
    }

    static Texture2D LoadLight()
    {
        var image = Raylib.GenImageGradientRadial(LIGHT, LIGHT, 0, Color.White, Color.Blank);
        var texture = Raylib.LoadTextureFromImage(image);
        Raylib.SetTextureFilter(texture, TextureFilter.Bilinear);
        Raylib.UnloadImage(image);
        return texture;
    }
}

using System.Text;

namespace Tumblebox.Workshop;

/// <summary>
/// Pictures for the event in which players build one: sixteen steps each. What isn't built yet stands there in clay, and the last step is always in the sky.
/// </summary>
static partial class Dioramas
{
    const int CLAY = 0xF3F5FF;
    const int PICTURE_TILT = 20, WIDTH = 1080, HEIGHT = 1920;

    static readonly Vector2 MIDDLE = new(0, 5.2f);

    /// <param name="x">Where the button beside it points, in the picture as it is seen.</param>
    /// <param name="build">None for what is in the sky.</param>
    sealed record BuildStep(float x, float y, Func<Part[]>? build);

    /// <param name="ground">What is there from the beginning.</param>
    /// <param name="sky">Of the template: what lies behind it all.</param>
    /// <param name="colors">Of the sky, above and below, for the pictures in frames.</param>
    /// <param name="foot">So high above the picture's lower edge begins what is seen of it in a frame.</param>
    /// <param name="last">The thing in the sky, before and after it is painted.</param>
    /// <param name="shaded">The ground below all that is built, where it has to differ from the one beside the screen.</param>
    sealed record EventPicture(string name, Func<IEnumerable<Part>> ground, BuildStep[] steps, string sky, (int top, int bottom) colors, int foot,
        Func<(Texture clay, Texture paint)> last, int clay = CLAY, Func<IEnumerable<Part>>? shaded = null);

    /// <summary>
    /// The ground, all that stands on it in clay, and for each step the painted places alone: laid over the clay they fit to the pixel, shadows included.
    /// The template that puts them together comes along. Only the ground is as wide as the screen: it goes on beside it.
    /// </summary>
    static void Make(EventPicture picture)
    {
        var folder = "Textures/Events/" + picture.name;
        var open = Stage.Build(picture.ground(), PICTURE_TILT, 2.4f);
        var ground = picture.shaded == null ? open : Stage.Build(picture.shaded(), PICTURE_TILT, 2.4f);
        var steps = picture.steps.Where(s => s.build != null).Select(s => Stage.Build(s.build!(), PICTURE_TILT, 2.4f)).ToArray();
        Texture Draw(params IEnumerable<IEnumerable<ModelData>> things) => Stage.Draw(ground.Concat(things.SelectMany(models => models)), WIDTH, HEIGHT, MIDDLE);
        var clay = steps.Select(models => models.Select(m => Stage.Clay(m, picture.clay)).ToList()).ToArray();
        var (empty, bare, finished) = (Stage.Draw(open, WIDTH, HEIGHT, MIDDLE), Draw(clay), Draw(steps));
        var sky = picture.last();
        Studio.SavePng(folder + "/ground.png", empty);
        Studio.SaveJpg(folder + "/finished.jpg", Frame(picture, (finished, sky.paint), (finished, sky.paint)));
        Studio.SaveJpg(folder + "/unfinished.jpg", Frame(picture, (finished, sky.paint), (bare, sky.clay)));

        var (layers, buttons) = (new StringBuilder(), new StringBuilder());
        for (var i = 0; i < steps.Length; i++)
            layers.Append($"\n    <pictureStep name=\"Step{i + 1:00}\" {Save($"{i + 1:00}", bare, Draw(clay.Select((models, k) => k == i ? steps[i] : models)))}");
        foreach (var (i, step) in picture.steps.Index())
            buttons.Append($"\n    <buildAction name=\"Step{i + 1:00}Action\" anchor=\"bottom\" position=\"{step.x * 100:0} {(step.y + 4.4f) * 100:0}\"/>");
        Assets.Write($"Prefabs/UI/Pictures/{picture.name}.xml", $"""
            <!-- Written by the workshop: paint over clay, step by step, and beside each step its button. -->
            <eventPicture>
            {picture.sky.TrimEnd()}
              <Object name="Scene" anchor="bottom" pivot="bottom" size="1080 1920">
                <clayLayer name="SkyClay" {Save("skyClay", new(sky.clay.width, sky.clay.height), sky.clay).Replace("Paint.", "")}
                <pictureStep name="Step{picture.steps.Length}" {Save($"{picture.steps.Length}", new(sky.paint.width, sky.paint.height), sky.paint)}
                <Picture name="Ground" anchor="stretch" sprite="{folder}/ground" catchesTouches="false"/>
                <clayLayer name="Clay" {Save("clay", empty, bare).Replace("Paint.", "")}{layers}
                <sparkles name="Sparkles"/>{buttons}
              </Object>
            </eventPicture>

            """);

        // What the second has and the first hasn't, and where that lies.
        string Save(string name, Texture before, Texture after)
        {
            var (layer, left, bottom) = Difference(before, after);
            Studio.SavePng($"{folder}/{name}.png", layer);
            var scale = WIDTH / after.width;
            return $"position=\"{left * scale} {bottom * scale}\" size=\"{layer.width * scale} {layer.height * scale}\" Paint.sprite=\"{folder}/{name}\"/>";
        }
    }

    static Func<(Texture, Texture)> InTheSky(Func<Part> thing) => () =>
    {
        var models = Stage.Build([thing()], 0, 1.6f);
        return (Stage.Draw(models.Select(m => Stage.Clay(m, CLAY)), WIDTH, HEIGHT, MIDDLE), Stage.Draw(models, WIDTH, HEIGHT, MIDDLE));
    };

    /// <summary>The heart of a picture with its sky. Where a brush has passed it is the first one, elsewhere the second.</summary>
    static Texture Frame(EventPicture of, (Texture scene, Texture behind) painted, (Texture scene, Texture behind) bare)
    {
        const int TALL = 860;
        var picture = new Texture(WIDTH, TALL);
        picture.SetPixels([.. from y in Enumerable.Range(0, TALL) from x in Enumerable.Range(0, WIDTH) select Color(x, y)]);
        return picture;

        Color32 Color(int x, int y)
        {
            var edge = WIDTH * .56f + 46 * Sin(y * .021f) + 18 * Sin(y * .083f) - y * .12f;
            var (scene, behind) = x < edge ? painted : bare;
            var color = Colors.ToColor32(Mix(of.colors.bottom, of.colors.top, y / (float)TALL), 1);
            foreach (var layer in new[] { behind, scene })
            {
                var above = layer.GetPixels()[(y + of.foot) * layer.height / HEIGHT * layer.width + x * layer.width / WIDTH];
                byte Blend(byte a, byte b) => (byte)(a + (b - a) * above.a / 255);
                color = new(Blend(color.r, above.r), Blend(color.g, above.g), Blend(color.b, above.b), 255);
            }
            return color;
        }
    }

    /// <summary>What is other in the second picture, cut out of it, and where its lower left corner lies. Single pixels that flicker don't count.</summary>
    static (Texture layer, int left, int bottom) Difference(Texture before, Texture after)
    {
        const int LEAST = 10, AROUND = 3, NEIGHBOURS = 14;
        var (old, now, width, height) = (before.GetPixels(), after.GetPixels(), before.width, before.height);
        var isOther = now.Select((p, i) => Math.Abs(old[i].r - p.r) + Math.Abs(old[i].g - p.g) + Math.Abs(old[i].b - p.b) + Math.Abs(old[i].a - p.a) > LEAST).ToArray();
        int Count(int i)
        {
            var (x, y, count) = (i % width, i / width, 0);
            for (var v = Math.Max(y - AROUND, 0); v <= Math.Min(y + AROUND, height - 1); v++)
                for (var u = Math.Max(x - AROUND, 0); u <= Math.Min(x + AROUND, width - 1); u++)
                    count += isOther[v * width + u] ? 1 : 0;
            return count;
        }
        var places = Enumerable.Range(0, now.Length).Where(i => isOther[i] && Count(i) >= NEIGHBOURS).ToHashSet();
        // Never as wide as the whole picture.
        var (left, right, bottom, top) = (Math.Max(1, places.Min(i => i % width)), Math.Min(width - 2, places.Max(i => i % width)), places.Min() / width, places.Max() / width);
        var layer = new Texture(right - left + 1, top - bottom + 1);
        layer.SetPixels([.. from y in Enumerable.Range(bottom, layer.height) from x in Enumerable.Range(left, layer.width)
            select places.Contains(y * width + x) ? now[y * width + x] : default]);
        return (layer, left, bottom);
    }
}

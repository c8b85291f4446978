using System.Text;

namespace Tumblebox.Workshop;

/// <summary>Rooms for the event in which players paint one: ten places, each in one of three colours, and somebody who will sleep well when all is done.</summary>
static partial class Dioramas
{
    const int ROOM_HEIGHT = 2340;

    /// <param name="x">Where its button is, from the middle of the screen's foot.</param>
    /// <param name="build">In a main colour and a second one.</param>
    /// <param name="isStill">Others stand before it: they would stay behind if it jumped for joy.</param>
    sealed record Corner(string name, int x, int y, (int main, int accent)[] colors, Func<int, int, Part[]> build, bool isStill = false);

    /// <param name="middle">Of the lower 1,920 pixels, in the scene as it is seen.</param>
    /// <param name="corners">The first is the wall, which goes on beside the screen.</param>
    /// <param name="floor">Does so, too.</param>
    /// <param name="others">What is there from the beginning; told whether the host sleeps.</param>
    sealed record Interior(string name, float tilt, float middle, Corner[] corners, Func<Part> floor, Func<bool, IEnumerable<Part>> others);

    /// <summary>
    /// The room in clay, and over it each place in its three colours: the painted pixels alone, so that they fit, shadows included. Templates for the room
    /// and for choosing come along.
    /// </summary>
    static void Make(Interior room)
    {
        const float REACH = 2.4f;
        var folder = "Textures/Events/" + room.name;
        List<ModelData> Build(IEnumerable<Part> parts) => Stage.Build(parts, room.tilt, REACH);
        Texture Draw(IEnumerable<ModelData> models) => Stage.Draw(models, WIDTH, ROOM_HEIGHT, new(0, room.middle + (ROOM_HEIGHT - HEIGHT) / 200f));
        var floor = Build([room.floor()]);
        var others = floor.Concat(Build(room.others(false))).ToList();
        var clay = room.corners.Select(c => Build(c.build(CLAY, CLAY)).Select(m => Stage.Clay(m, CLAY)).ToList()).ToArray();
        Texture Paint(int corner, List<ModelData> painted) => Draw(others.Concat(clay.SelectMany((models, i) => i == corner ? painted : models)));

        var bare = Paint(-1, []);
        Studio.SaveJpg(folder + "/clay.jpg", Cut(bare, 1, 0, WIDTH - 2, ROOM_HEIGHT));
        Studio.SaveJpg(folder + "/ground.jpg", Shrink(Draw(floor.Concat(clay[0]))));
        var sleeping = Difference(bare, Draw(floor.Concat(Build(room.others(true))).Concat(clay.SelectMany(models => models))));
        Studio.SavePng(folder + "/asleep.png", sleeping.layer);

        var finished = Cut(bare, 0, 0, WIDTH, ROOM_HEIGHT);
        var (places, buttons, choices) = (new StringBuilder(), new StringBuilder(), new[] { new StringBuilder(), new StringBuilder(), new StringBuilder() });
        foreach (var (i, corner) in room.corners.Index())
        {
            var states = new (Texture layer, int left, int bottom)[3];
            for (var color = 0; color < states.Length; color++)
            {
                var (main, accent) = corner.colors[color];
                var parts = corner.build(main, accent);
                var painted = Build(parts);
                if (i == 0)
                    Studio.SaveJpg($"{folder}/ground{color + 1}.jpg", Shrink(Draw(floor.Concat(painted))));
                states[color] = Inside(Difference(bare, Paint(i, painted)));
                Studio.SavePng($"{folder}/{corner.name}{color + 1}.png", states[color].layer);
                // The same by itself, to choose from.
                Studio.SavePng($"{folder}/Choice/{corner.name}{color + 1}.png", Studio.Crop(ModelPicture.Draw(Assembly.Still(Part.Group(parts), REACH, 1), 240, new(12, 0, 0)), 0));
                choices[color].Append($"\n    <colorChoice name=\"Step{i + 1:00}Color\" sprite=\"{folder}/Choice/{corner.name}{color + 1}\"/>");
            }
            Lay(finished, states[i % states.Length]);
            var (left, bottom) = (states.Min(s => s.left), states.Min(s => s.bottom));
            var (width, height) = (states.Max(s => s.left + s.layer.width) - left, states.Max(s => s.bottom + s.layer.height) - bottom);
            Studio.SavePng($"{folder}/{corner.name}Light.png", Shine(states[0].layer), isExact: true);
            var style = corner.isStill ? "stillRoomStep" : "roomStep";
            places.Append($"\n    <{style} name=\"Step{i + 1:00}\" position=\"{left} {bottom}\" size=\"{width} {height}\" Selection.sprite=\"{folder}/{corner.name}Light\">\n      <Object name=\"AnimationContainer\">");
            for (var color = 0; color < states.Length; color++)
                places.Append($"\n        <roomState name=\"State{color + 1:00}\" position=\"{states[color].left - left} {states[color].bottom - bottom}\" "
                    + $"size=\"{states[color].layer.width} {states[color].layer.height}\" sprite=\"{folder}/{corner.name}{color + 1}\"/>");
            places.Append($"\n        <roomJoy name=\"Joy\" Light.sprite=\"{folder}/{corner.name}Light\"/>\n      </Object>\n    </{style}>");
            buttons.Append($"\n    <paintAction name=\"Step{i + 1:00}Action\" anchor=\"bottom\" position=\"{corner.x} {corner.y}\"/>");
        }
        Studio.SaveJpg(folder + "/finished.jpg", Brush(finished, bare));
        Assets.Write($"Prefabs/UI/Pictures/{room.name}.xml", $"""
            <!-- Written by the workshop: each place in its three colours over the clay, and its button. The ground is only seen beside the screen. -->
            <eventRoom>
              <roomGround name="Ground" wall="Step01" Bare.sprite="{folder}/ground" Foot.sprite="{folder}/ground" State01.sprite="{folder}/ground1" State02.sprite="{folder}/ground2" State03.sprite="{folder}/ground3"/>
              <roomClay name="Inside" Clay.sprite="{folder}/clay"/>
              <Object name="Room" anchor="bottom" pivot="bottom" size="1080 {ROOM_HEIGHT}">{places}
                <Picture name="Asleep" anchor="bottomLeft" pivot="bottomLeft" position="{sleeping.left} {sleeping.bottom}" size="{sleeping.layer.width} {sleeping.layer.height}" sprite="{folder}/asleep" catchesTouches="false" active="false"/>
                <Use template="Prefabs/UI/Pictures/{room.name}Life" name="Life"/>{buttons}
              </Object>
            </eventRoom>

            """);
        Assets.Write($"Prefabs/UI/Pictures/{room.name}Colors.xml", $"""
            <!-- Written by the workshop: what the three colours look like, for each place of the room. -->
            <colorSelection>
              <Object name="ColorSelectionButton01"><Object name="Things">{choices[0]}
              </Object></Object>
              <Object name="ColorSelectionButton02"><Object name="Things">{choices[1]}
              </Object></Object>
              <Object name="ColorSelectionButton03"><Object name="Things">{choices[2]}
              </Object></Object>
            </colorSelection>

            """);
    }

    static Texture Cut(Texture picture, int left, int bottom, int width, int height)
    {
        var (pixels, cut) = (picture.GetPixels(), new Texture(width, height));
        cut.SetPixels([.. from y in Enumerable.Range(bottom, height) from x in Enumerable.Range(left, width) select pixels[y * picture.width + x]]);
        return cut;
    }

    /// <summary>What reaches across the whole screen would go on beside it, with holes where other things stand.</summary>
    static (Texture layer, int left, int bottom) Inside((Texture layer, int left, int bottom) part)
    {
        var left = Math.Max(part.left, 1);
        var width = Math.Min(part.left + part.layer.width, WIDTH - 1) - left;
        return width == part.layer.width ? part : (Cut(part.layer, left - part.left, 0, width, part.layer.height), left, part.bottom);
    }

    static void Lay(Texture picture, (Texture layer, int left, int bottom) part)
    {
        var (below, above) = (picture.GetPixels(), part.layer.GetPixels());
        foreach (var (i, color) in above.Index())
            if (color.a > 0)
                below[(part.bottom + i / part.layer.width) * picture.width + part.left + i % part.layer.width] = color;
    }

    /// <summary>The heart of the room: at the left a brush has passed.</summary>
    static Texture Brush(Texture painted, Texture bare)
    {
        const int BOTTOM = 520, TALL = 860;
        var (colors, clay, picture) = (painted.GetPixels(), bare.GetPixels(), new Texture(WIDTH, TALL));
        picture.SetPixels([.. from y in Enumerable.Range(0, TALL) from x in Enumerable.Range(0, WIDTH)
            select (x < WIDTH * .66f + 46 * Sin(y * .021f) + 18 * Sin(y * .083f) - y * .12f ? colors : clay)[(y + BOTTOM) * WIDTH + x]]);
        return picture;
    }

    /// <summary>A third as large.</summary>
    static Texture Shrink(Texture picture)
    {
        const int SHARE = 3;
        var (pixels, small) = (picture.GetPixels(), new Texture(picture.width / SHARE, picture.height / SHARE));
        small.SetPixels([.. from y in Enumerable.Range(0, small.height) from x in Enumerable.Range(0, small.width) select pixels[(y * SHARE + 1) * picture.width + x * SHARE + 1]]);
        return small;
    }

    /// <summary>Light that lies round a thing and a little on it, a quarter as large; <see cref="SHINE"/> pixels wider than the thing on each side.</summary>
    static Texture Shine(Texture layer)
    {
        const int SHARE = 4, AROUND = SHINE / SHARE, BLUR = 3;
        var (pixels, width, height) = (layer.GetPixels(), layer.width / SHARE + 2 * AROUND, layer.height / SHARE + 2 * AROUND);
        var shape = new float[width * height];
        for (var y = 0; y < layer.height / SHARE; y++)
            for (var x = 0; x < layer.width / SHARE; x++)
                shape[(y + AROUND) * width + x + AROUND] = pixels[y * SHARE * layer.width + x * SHARE].a / 255f;
        var soft = shape;
        for (var i = 0; i < 3; i++)
            soft = Blur(Blur(soft, 1), width);
        var light = new Texture(width, height);
        light.SetPixels([.. soft.Select((s, i) => new Color32(255, 255, 255, (byte)(255 * Math.Clamp(MathF.Min(s * 2.4f, 1) * (1 - .62f * shape[i]), 0, 1))))]);
        return light;

        float[] Blur(float[] picture, int step) => [.. picture.Select((_, i) =>
        {
            var sum = 0f;
            for (var k = -BLUR; k <= BLUR; k++)
                sum += i + k * step >= 0 && i + k * step < picture.Length ? picture[i + k * step] : 0;
            return sum / (2 * BLUR + 1);
        })];
    }

    const int SHINE = 48;
}

/*
 * Makes toys with the workshop and measures the finished models: whether the tutorial's toys lie
 * on the ground, whether a letter is the right way round and its triangles face outwards, and
 * whether ids and tags are spread as they should be. The geometry is taken from the vertices,
 * mostly of the first level of detail.
 */
namespace Tumblebox.Workshop.Tests;

public class ToyTests
{
    /// <summary>The first level's toys are placed, not dropped: what does not touch the ground jumps or falls before the player's eyes.</summary>
    [Fact]
    public void TheFirstLevelsToysRestWhereTheyArePlaced()
    {
        var items = JsonNode.Parse(ProfileProgress.TUTORIAL_LEVEL)["board"]["items"].ToList();
        Assert.Equal(14, items.Count);
        // The parallel query doesn't keep the order, so each gap carries its toy's id, which a
        // failure then shows.
        Assert.All(items.AsParallel().Select(item => (id: item["id"].asString, gap: Gap(item))), toy => Assert.InRange(toy.gap, -0.02f, 0.02f));

        static float Gap(JsonNode item)
        {
            // The file gives degrees as x, y, z, while the quaternion wants radians as yaw, pitch
            // and roll, which are y, x and z.
            var angles = Numbers(item["rotation"]) * (MathF.PI / 180);
            var turn = Quaternion.CreateFromYawPitchRoll(angles.Y, angles.X, angles.Z);
            var model = ToyShop.toys.Single(t => t.id == item["id"].asString).toy.Make();
            // The ground is at height 0. A toy placed at 0.5 whose lowest turned vertex is at -0.5
            // has a gap of 0; above that it floats, below it is sunk.
            return Numbers(item["position"]).Y + model.lods[0].vertices.Min(v => Vector3.Transform(v.position, turn).Y);
        }

        static Vector3 Numbers(JsonNode node)
        {
            var parts = node.asString.Split(',').Select(float.Parse).ToArray();
            return new(parts[0], parts[1], parts[2]);
        }
    }

    [Fact]
    public void ALetterReadsForwardsAndShowsItsOutside()
    {
        var model = ToyShop.toys.Single(t => t.id == "textL").toy.Make();

        // Whoever looks at the front, against z, has the game's x on his left: there the foot of the L must not be.
        var foot = model.lods[0].vertices.Where(v => v.position.Y < -0.2f).Average(v => v.position.X);
        var top = model.lods[0].vertices.Where(v => v.position.Y > 0.2f).Average(v => v.position.X);
        Assert.True(foot < top - 0.1f, $"foot at {foot}, top at {top}");

        foreach (var (vertices, indices) in model.lods)
            for (var i = 0; i < indices.Length; i += 3)
            {
                var (a, b, c) = (vertices[indices[i]], vertices[indices[i + 1]], vertices[indices[i + 2]]);
                // The cross product points to the side from which the corners run in order; it
                // must agree with the first corner's normal. The small negative limit lets
                // triangles with hardly any area pass.
                var side = Vector3.Cross(b.position - a.position, c.position - a.position);
                Assert.True(Vector3.Dot(side, new(a.normalX, a.normalY, a.normalZ)) > -1e-3f, $"triangle {i / 3} is inside out");
            }
    }

    [Fact]
    public void EveryToyHasOneIdAndEveryTagEnoughToys()
    {
        Assert.DoesNotContain(ToyShop.toys.CountBy(t => t.id), t => t.Value > 1);
        Assert.All(ToyShop.toys.CountBy(t => t.tag), t => Assert.InRange(t.Value, 8, 40));
        // BundleShop names this very toy as the one the game asks for, so it must not be renamed
        // or dropped.
        Assert.Contains(ToyShop.toys, t => t.id == "bunny1");
    }
}

/*
 * Checks how a wave's entries are scaled by a factor and then joined by kind, with random ones
 * kept apart.
 */
namespace Tumblebox.Tests;

public sealed class GoalsTests
{
    // A new game, in which no other test has loaded any toys.
    public GoalsTests() => new HeadlessHost().Start();

    [Fact]
    public void EntriesAreScaledOneByOneAndThoseOfAKindJoined()
    {
        var wave = new GoalWave(new GoalWaveProperties(
            new("apple", 1), new("pea", 3, Item.Container.CRATE), new("apple", 5, shape: 2), new("?", 4), new("?"), new("pea", 5, Item.Container.CRATE)), 0.5f);
        // Halved one by one, apples give 1 and 2, peas 2 and 2. Joined before scaling, 8 peas
        // would give 4 as well, but the shapes below show the apples' separate shares.
        Assert.Equal([("apple", 3), ("pea", 4)], wave.items[..2].Select(goal => (goal.id, goal.total)));
        Assert.Equal([2, 1], wave.items[2..].Select(goal => goal.total));
        Assert.Equal((1, 2), (wave.items[0].containersPerShape![0][Item.Container.NONE], wave.items[0].containersPerShape![2][Item.Container.NONE]));
        Assert.Equal(4, wave.items[1].containersPerShape![0][Item.Container.CRATE]);
    }
}

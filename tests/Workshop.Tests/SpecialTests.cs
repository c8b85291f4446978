/*
 * Compares the catalogue of special items with the game's item types, so that no type but the
 * normal one lacks an item and no id is used twice, not even between special items and toys.
 */
namespace Tumblebox.Workshop.Tests;

public class SpecialTests
{
    /// <summary>The game takes them by kind and place; with one missing a feature is silently dead.</summary>
    [Fact]
    public void EveryKindOfItemIsInTheCatalogue()
    {
        // Parse throws on a name that is no item type, so a misspelt type in the catalogue fails
        // here.
        var kinds = SpecialShop.items.GroupBy(i => Enum.Parse<Item.Type>(Snake(i.type))).ToDictionary(g => g.Key, g => g.Count());

        Assert.DoesNotContain(Enum.GetValues<Item.Type>(), t => t != Item.Type.NORMAL && !kinds.ContainsKey(t));
        Assert.Equal(21, kinds[Item.Type.COLOR_BOMB]);
        Assert.True(kinds[Item.Type.TEAM_CHEST_KEYS] >= 2);
        Assert.True(kinds[Item.Type.HOLIDAY_CHALLENGE_ITEMS] >= 15);
        Assert.DoesNotContain(SpecialShop.items.Select(i => i.id).Concat(ToyShop.toys.Select(t => t.id)).CountBy(id => id), i => i.Value > 1);

        // Turns "colorBomb" into "COLOR_BOMB". A capital at the start would give a leading
        // underscore and match nothing.
        static string Snake(string name) => string.Concat(name.Select(c => char.IsUpper(c) ? "_" + c : c.ToString())).ToUpperInvariant();
    }
}

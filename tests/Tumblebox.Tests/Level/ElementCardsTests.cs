namespace Tumblebox.Tests;

public sealed class ElementCardsTests : IDisposable
{
    readonly ElementGame m_game = new();
    readonly ElementCard[] m_cards;

    public ElementCardsTests()
    {
        var cards = Resources.Load<Template>("Prefabs/UI/Elements/ElementCards")!.Create(ScreenManager.instance.transform);
        m_cards = [.. cards.GetAllInChildren<ElementCard>(inactive: true)];
    }

    string visible => string.Join(" ", m_cards.Where(static card => card.sceneObject.activeInHierarchy).Select(static card => $"{card.name}:{card.count}"));

    ElementCard this[ElementCard.Type type] => m_cards.Single(card => card.type == type);

    public void Dispose()
    {
        Assert.Empty(m_game.host.errors);
        m_game.Dispose();
    }

    [Fact]
    public void ACardIsThereWithTheFirstOfItsKindAndGoesAfterTheLast()
    {
        m_game.Play("""{"id": "apple", "container": "cage"}, {"id": "pea", "container": "cage"}""", """{"id": "chestKeyS"}, {"id": "duck", "modifier": "spammer"}, {"id": "nut", "container": "smallChest"}""");
        Assert.Equal("Spammer:1 Cage:2 SmallChest:1", visible);
        var cage = this[ElementCard.Type.CAGE].transform;
        Assert.Equal(1, cage.localScale.X);

        // What the magnet brings is destroyed, not collected.
        m_game.Find("apple").Destroy();
        m_game.host.RunSeconds(0.2);
        Assert.Equal("Spammer:1 Cage:1 SmallChest:1", visible);
        Assert.InRange(cage.localScale.X, 1.05f, 1.1f);
        m_game.host.RunSeconds(0.5);
        Assert.Equal(1, cage.localScale.X);
        m_game.Find("pea").Destroy();
        m_game.host.RunSeconds(0.65);
        Assert.Equal("Spammer:1 Cage:0 SmallChest:1", visible);
        m_game.host.RunSeconds(0.3);
        Assert.Equal("Spammer:1 SmallChest:1", visible);

        m_game.board.AddItem("detonator", onTop: false);
        m_game.host.RunSeconds(0.2);
        Assert.Equal("Detonator:1 Spammer:1 SmallChest:1", visible);

        Config.SetValue("game.elements.showCards", false);
        m_game.Play("""{"id": "apple", "container": "cage"}""");
        Assert.Equal(("", 1), (visible, this[ElementCard.Type.CAGE].count));
    }

    [Fact]
    public void TheBombThatGoesOffNextIsShownWithItsSeconds()
    {
        m_game.Play("""{"id": "apple"}""", """{"id": "bombBlueLong"}, {"id": "bombPinkShort"}""");
        var card = this[ElementCard.Type.COLOR_BOMB];
        var (text, image) = (card.sceneObject.FindChild("TimeText")!.Get<Label>()!, card.sceneObject.FindChild("ItemImage")!.Get<Picture>()!);
        m_game.host.RunSeconds(1);
        Assert.Equal(("14", Resources.Load<Sprite>("Portraits/Items/bombPinkShort")), (text.text, image.sprite));
        var before = text.color;
        m_game.host.RunSeconds(10);
        Assert.NotEqual(before, text.color);
        m_game.Find("bombPinkShort").Destroy();
        m_game.host.RunSeconds(0.1);
        Assert.Equal(Resources.Load<Sprite>("Portraits/Items/bombBlueLong"), image.sprite);
        Assert.InRange(int.Parse(text.text), 27, 30);
    }
}

using System.Collections;

namespace Tumblebox.Workshop;

/// <summary>Takes the pictures that players send to others, one for each theme of the sales.</summary>
public sealed class ShareCards : Component
{
    /// <summary>Seconds until the letters of the name have come to rest.</summary>
    const float SETTLED = 4;

    protected override void Start() => StartRoutine(Take());

    static IEnumerator Take()
    {
        yield return Backstage.LoadManagers();
        foreach (var theme in SaleTheme.all)
        {
            var card = Backstage.Show("Gallery/ShareCard")[0];
            card.Get<SaleDress>()!.theme = theme.id;
            card.GetAllInChildren<Picture>().First(static p => p.name == "Chest").sprite = Resources.Load<Sprite>($"Textures/Shop/KeyChests/{theme.id}");
            yield return Wait.RealSeconds(SETTLED);
            Studio.SaveJpg($"Textures/Shop/KeyChests/{theme.id}Card.jpg", CutMiddle(Display.Capture()), 80);
            card.DestroyNow();
        }
        App.Quit();
    }

    static Texture CutMiddle(Texture picture)
    {
        var size = Math.Min(picture.width, picture.height);
        var (left, low) = ((picture.width - size) / 2, (picture.height - size) / 2);
        var pixels = picture.GetPixels();
        var middle = new Texture(size, size);
        middle.SetPixels([.. from y in Enumerable.Range(low, size) from x in Enumerable.Range(left, size) select pixels[y * picture.width + x]]);
        return middle;
    }
}

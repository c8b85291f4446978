namespace Tumblebox.Tests;

public class PngTests
{
    [Fact]
    public void APictureComesBackFromItsFile()
    {
        var texture = new Texture(3, 2);
        texture.SetPixels([new(1, 2, 3), new(255, 0, 0, 128), new(0, 0, 0, 0), new(9, 8, 7), new(20, 30, 40, 50), new(255, 255, 255)]);
        var again = TextureReader.Read(texture.ToPng(), ".png");
        Assert.Equal((3, 2), (again.width, again.height));
        Assert.Equal(texture.GetPixels(), again.GetPixels());
    }

    /// <summary>Nobody could make room for it.</summary>
    [Fact]
    public void AFileThatClaimsAnImpossibleSizeIsNoPicture()
    {
        var file = new Texture(1, 1).ToPng();
        file[16] = 0x7F;
        Assert.Throws<InvalidDataException>(() => TextureReader.Read(file, ".png"));
    }

    [Fact]
    public unsafe void HalfAPictureIsWhatASmallWindowShowsOfTheWhole()
    {
        var pixels = Enumerable.Range(0, 24).Select(static i => new Color32((byte)(i * 10), (byte)(255 - i), (byte)i, (byte)(i % 3 * 127))).ToArray();
        using var whole = new CardPicture(pixels, 4, 6);
        using var half = new CardPicture(pixels, 4, 6, isHalf: true);
        Assert.Equal((2, 3, whole.sizes - 1), (half.width, half.height, half.sizes));
        Assert.Equal(new Span<Color32>((Color32*)whole.data + 24, 7).ToArray(), new Span<Color32>(half.data, 7).ToArray());
    }
}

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
}

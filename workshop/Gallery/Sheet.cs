namespace Tumblebox.Workshop;

/// <summary>Many pictures of one size on a single one, row by row from the upper left.</summary>
static class Sheet
{
    /// <param name="smaller">Only one of so many pixels is kept, in both directions.</param>
    public static Texture Lay(List<Texture> pictures, int inRow, int smaller)
    {
        var (width, height) = (pictures[0].width / smaller, pictures[0].height / smaller);
        var rows = (pictures.Count + inRow - 1) / inRow;
        var sheet = new Texture(width * inRow, height * rows);
        var pixels = sheet.GetPixels();
        for (var i = 0; i < pictures.Count; i++)
        {
            var picture = pictures[i].GetPixels();
            var corner = (rows - 1 - i / inRow) * height * sheet.width + i % inRow * width;
            for (var y = 0; y < height; y++)
            {
                for (var x = 0; x < width; x++)
                    pixels[corner + y * sheet.width + x] = picture[(y * pictures[i].width + x) * smaller];
            }
        }
        return sheet;
    }
}

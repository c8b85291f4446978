namespace Tumblebox;

/// <summary>Lets players show others what they made or found.</summary>
public static class ImageSharingHelper
{
    public static void Share(string imagePath, string text) => Share(ResourcesManager.Load<Texture>(imagePath)!, text);

    /// <summary>Returns at once. The player is told where the picture lies.</summary>
    public static void Share(Texture image, string text)
    {
        var sheet = new ShareSheet();
        sheet.AddText(text);
        sheet.AddPicture(DuplicateTexture(image).ToPng());
        sheet.OnClosed += static (result, _) => OnClosed(result);
        sheet.Show();
    }

    public static Texture DuplicateTexture(Texture source)
    {
        var copy = new Texture(source.width, source.height);
        copy.SetPixels([.. source.GetPixels()]);
        return copy;
    }

    /// <summary>Blends a picture over the lower right corner of another, so many pixels away from it.</summary>
    public static void ApplyTexture(Texture? tex0, Texture? tex1, int offsetX = 0, int offsetY = 0)
    {
        if (tex0 == null || tex1 == null)
            return;
        var (below, above) = (tex0.GetPixels(), tex1.GetPixels());
        for (var i = 0; i < above.Length; i++)
        {
            var place = (offsetY + i / tex1.width) * tex0.width + tex0.width - tex1.width - offsetX + i % tex1.width;
            if ((uint)place < (uint)below.Length)
                below[place] = Blend(below[place], above[i]);
        }
        tex0.SetPixels(below);
    }

    static Color32 Blend(Color32 below, Color32 above)
    {
        var share = above.a / 255f;
        return new(Mix(below.r, above.r), Mix(below.g, above.g), Mix(below.b, above.b), Mix(below.a, above.a));

        byte Mix(byte from, byte to) => (byte)(from + (to - from) * share);
    }

    static void OnClosed(ShareSheet.Result result)
    {
        Log.Info($"Share Sheet was closed. Result code: {result}");
        PopupManager.Show("shared", null, new()
        {
            ["title"] = StringManager.GetString(result == ShareSheet.Result.SHARED ? "sharedTitle" : "serverTitleMessageOops"),
            ["body"] = StringManager.GetString(result == ShareSheet.Result.SHARED ? "sharedBody" : "sharedFailedBody"),
            ["confirm"] = StringManager.GetString("buttonOK"),
            ["cancel"] = "",
        });
    }
}

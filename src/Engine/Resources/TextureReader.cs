using System.Runtime.InteropServices;
using Raylib_cs;

namespace Tumblebox.Engine;

/// <summary>Unpacks picture files. Needs no window.</summary>
static unsafe class TextureReader
{
    internal static Texture Read(byte[] file, string extension)
    {
        var image = Raylib.LoadImageFromMemory(extension, file);
        if (image.Data == null)
            throw new InvalidDataException("not a picture");
        try
        {
            Raylib.ImageFormat(ref image, PixelFormat.UncompressedR8G8B8A8);
            // Files begin with the top row, textures with the bottom one.
            Raylib.ImageFlipVertical(ref image);
            var texture = new Texture(image.Width, image.Height);
            texture.SetPixels(MemoryMarshal.Cast<byte, Color32>(new ReadOnlySpan<byte>(image.Data, image.Width * image.Height * 4)).ToArray());
            return texture;
        }
        finally
        {
            Raylib.UnloadImage(image);
        }
    }
}

using System.Buffers.Binary;
using Raylib_cs;

namespace Tumblebox.Engine;

/// <summary>Unpacks picture files. Needs no window.</summary>
static unsafe class TextureReader
{
    const int MOST_SIDE = 8192;

    internal static Texture Read(byte[] file, string extension)
    {
        // A damaged file may claim any size.
        if (ReadSize(file) is not (width: > 0 and <= MOST_SIDE and var width, height: > 0 and <= MOST_SIDE and var height))
            throw new InvalidDataException("not a picture");
        return new(width, height, () => Unpack(file, extension, width, height));
    }

    static UnpackedPicture Unpack(byte[] file, string extension, int width, int height)
    {
        var image = Raylib.LoadImageFromMemory(extension, file);
        if (image.Data == null || image.Width != width || image.Height != height)
        {
            Log.Error("A picture is damaged, and stays empty.");
            Raylib.UnloadImage(image);
            image = Raylib.GenImageColor(width, height, Raylib_cs.Color.Blank);
        }
        if (image.Format == PixelFormat.UncompressedR8G8B8)
            AddOpacity(ref image);
        Raylib.ImageFormat(ref image, PixelFormat.UncompressedR8G8B8A8);
        return new(image);
    }

    /// <summary>The library makes four fractions of each pixel on the way, and takes many times as long.</summary>
    static void AddOpacity(ref Image image)
    {
        var count = image.Width * image.Height;
        var from = (byte*)image.Data;
        var to = (Color32*)Raylib.MemAlloc((uint)(count * sizeof(Color32)));
        for (var i = 0; i < count; i++, from += 3)
            to[i] = new(from[0], from[1], from[2]);
        Raylib.MemFree(image.Data);
        image.Data = to;
        image.Format = PixelFormat.UncompressedR8G8B8A8;
    }

    static (int width, int height)? ReadSize(ReadOnlySpan<byte> file)
    {
        if (file.Length >= 24 && file[1..].StartsWith("PNG"u8))
            return (BinaryPrimitives.ReadInt32BigEndian(file[16..]), BinaryPrimitives.ReadInt32BigEndian(file[20..]));
        return file.StartsWith((ReadOnlySpan<byte>)[0xFF, 0xD8]) ? ReadPhotoSize(file) : null;
    }

    /// <summary>A photo is a chain of segments, each with its kind and its length. The one that begins the picture has its size.</summary>
    static (int width, int height)? ReadPhotoSize(ReadOnlySpan<byte> file)
    {
        for (var at = 2; at + 9 < file.Length && file[at] == 0xFF; at += 2 + BinaryPrimitives.ReadUInt16BigEndian(file[(at + 2)..]))
        {
            if (file[at + 1] is >= 0xC0 and <= 0xCF and not (0xC4 or 0xC8 or 0xCC))
                return (BinaryPrimitives.ReadUInt16BigEndian(file[(at + 7)..]), BinaryPrimitives.ReadUInt16BigEndian(file[(at + 5)..]));
        }
        return null;
    }
}

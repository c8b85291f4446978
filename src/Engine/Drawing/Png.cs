/*
 * Builds a complete PNG in memory. Write puts down the signature and then the header, pixel and
 * end chunks in the order that the format demands; Pack filters and compresses the rows, and
 * WriteChunk frames each piece with its length and checksum.
 */
using System.Buffers.Binary;
using System.IO.Compression;
using System.Text;

namespace Tumblebox.Engine;

/// <summary>Writes PNG files, also where there is no window.</summary>
static class Png
{
    const byte EIGHT_BITS = 8;
    const byte WITH_ALPHA = 6;

    /// <param name="pixels">From the bottom row up.</param>
    internal static byte[] Write(Color32[] pixels, int width, int height)
    {
        var file = new MemoryStream();
        file.Write([0x89, (byte)'P', (byte)'N', (byte)'G', 0x0D, 0x0A, 0x1A, 0x0A]);
        Span<byte> head = stackalloc byte[13];
        BinaryPrimitives.WriteInt32BigEndian(head, width);
        BinaryPrimitives.WriteInt32BigEndian(head[4..], height);
        head[8] = EIGHT_BITS;
        head[9] = WITH_ALPHA;
        // The last three bytes of the header stay 0: deflate, the standard filters, no
        // interlacing.
        WriteChunk(file, "IHDR", head);
        WriteChunk(file, "IDAT", Pack(pixels, width, height));
        WriteChunk(file, "IEND", []);
        return file.ToArray();
    }

    static byte[] Pack(Color32[] pixels, int width, int height)
    {
        const byte UP = 2;
        var packed = new MemoryStream();
        // Closed before the result is read, as only that writes the last compressed bytes.
        using (var packer = new ZLibStream(packed, CompressionLevel.Optimal))
        {
            var row = new byte[width * 4 + 1];
            row[0] = UP;
            // All 0 at first, so the top row is stored unchanged.
            var above = new byte[width * 4];
            // PNG wants the top row first, which is the last in the array.
            for (var y = height - 1; y >= 0; y--)
            {
                var bytes = System.Runtime.InteropServices.MemoryMarshal.AsBytes(pixels.AsSpan(y * width, width));
                // Differences wrap around: 3 below a 5 becomes 254, and 5 + 254 gives a reader 3
                // again.
                for (var i = 0; i < bytes.Length; i++)
                    row[i + 1] = (byte)(bytes[i] - above[i]);
                packer.Write(row);
                bytes.CopyTo(above);
            }
        }
        return packed.ToArray();
    }

    static void WriteChunk(Stream file, string kind, ReadOnlySpan<byte> data)
    {
        Span<byte> number = stackalloc byte[4];
        BinaryPrimitives.WriteInt32BigEndian(number, data.Length);
        file.Write(number);
        var name = Encoding.ASCII.GetBytes(kind);
        file.Write(name);
        file.Write(data);
        // Covers name and data but not the length; the sum runs on from one to the other and is
        // inverted only at the end.
        BinaryPrimitives.WriteUInt32BigEndian(number, ~Checksum(Checksum(uint.MaxValue, name), data));
        file.Write(number);
    }

    static uint Checksum(uint sum, ReadOnlySpan<byte> data)
    {
        const uint POLYNOMIAL = 0xEDB88320;
        foreach (var part in data)
        {
            sum ^= part;
            for (var bit = 0; bit < 8; bit++)
                sum = (sum & 1) != 0 ? sum >> 1 ^ POLYNOMIAL : sum >> 1;
        }
        return sum;
    }
}

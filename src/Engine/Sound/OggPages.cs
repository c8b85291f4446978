using System.Buffers.Binary;

namespace Tumblebox.Engine;

/// <summary>Every page of a recording carries a checksum. The decoder doesn't look at it, and crashes over what a bad disk or download made of the rest.</summary>
static class OggPages
{
    const uint POLYNOMIAL = 0x04c11db7;
    const int CHECKSUM = 22;
    const int SEGMENT_COUNT = 26;
    const int HEADER = 27;

    static readonly uint[] TABLE = [.. Enumerable.Range(0, 256).Select(static i =>
    {
        var sum = (uint)i << 24;
        for (var bit = 0; bit < 8; bit++)
            sum = sum << 1 ^ (sum >> 31) * POLYNOMIAL;
        return sum;
    })];

    internal static bool AreWhole(ReadOnlySpan<byte> file)
    {
        while (file.Length > 0)
        {
            if (file.Length < HEADER || !file.StartsWith("OggS"u8))
                return false;
            var length = HEADER + file[SEGMENT_COUNT];
            if (length > file.Length)
                return false;
            foreach (var segment in file[HEADER..length])
                length += segment;
            if (length > file.Length || Sum(file[..length]) != BinaryPrimitives.ReadUInt32LittleEndian(file[CHECKSUM..]))
                return false;
            file = file[length..];
        }
        return true;
    }

    /// <summary>The checksum itself counts as zeros.</summary>
    static uint Sum(ReadOnlySpan<byte> page)
    {
        var sum = 0u;
        for (var i = 0; i < page.Length; i++)
            sum = sum << 8 ^ TABLE[(byte)(sum >> 24 ^ (i is >= CHECKSUM and < CHECKSUM + 4 ? 0u : page[i]))];
        return sum;
    }
}

using System.Text;

namespace Tumblebox;

/// <summary>
/// The zip format's traditional password scheme: three numbers, stirred by every byte that passes. It keeps curious players out
/// of a level bundle and no more than that.
/// </summary>
sealed class ZipCipher
{
    /// <summary>Bytes in front of an entry's data that stir the numbers; the last one tells a wrong password.</summary>
    internal const int HEADER_SIZE = 12;

    static readonly uint[] TABLE = [.. Enumerable.Range(0, 256).Select(TableEntry)];

    uint m_a = 0x12345678;
    uint m_b = 0x23456789;
    uint m_c = 0x34567890;

    internal ZipCipher(string password)
    {
        foreach (var part in Encoding.UTF8.GetBytes(password))
            Stir(part);
    }

    internal void Encrypt(Span<byte> bytes)
    {
        foreach (ref var part in bytes)
        {
            var plain = part;
            part ^= mask;
            Stir(plain);
        }
    }

    internal void Decrypt(Span<byte> bytes)
    {
        foreach (ref var part in bytes)
        {
            part ^= mask;
            Stir(part);
        }
    }

    internal static uint Checksum(ReadOnlySpan<byte> bytes)
    {
        var crc = uint.MaxValue;
        foreach (var part in bytes)
            crc = Next(crc, part);
        return ~crc;
    }

    byte mask
    {
        get
        {
            var x = (m_c | 2) & 0xFFFF;
            return (byte)(x * (x ^ 1) >> 8);
        }
    }

    void Stir(byte plain)
    {
        m_a = Next(m_a, plain);
        m_b = (m_b + (m_a & 0xFF)) * 134775813 + 1;
        m_c = Next(m_c, (byte)(m_b >> 24));
    }

    static uint Next(uint crc, byte part) => TABLE[(crc ^ part) & 0xFF] ^ (crc >> 8);

    static uint TableEntry(int index)
    {
        var entry = (uint)index;
        for (var bit = 0; bit < 8; bit++)
            entry = (entry & 1) != 0 ? 0xEDB88320 ^ (entry >> 1) : entry >> 1;
        return entry;
    }
}

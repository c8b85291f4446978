using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;

namespace Tumblebox;

/// <summary>Writes zip archives that any archive program opens, with the traditional password scheme if wanted.</summary>
sealed class ZipWriter(Stream target, string? password) : IDisposable
{
    const short VERSION = 20;
    const short ENCRYPTED = 1;
    const short NAMES_ARE_UTF8 = 0x800;
    const short DEFLATED = 8;

    readonly BinaryWriter m_target = new(target);
    readonly MemoryStream m_directory = new();
    int m_count;

    internal void Add(string name, byte[] content, DateTime time)
    {
        var checksum = ZipCipher.Checksum(content);
        var packed = Deflate(content);
        if (!string.IsNullOrEmpty(password))
            packed = Encrypt(packed, checksum);

        var nameBytes = Encoding.UTF8.GetBytes(name);
        var offset = checked((int)target.Position);
        m_target.Write("PK\x03\x04"u8);
        WriteEntry(m_target);
        m_target.Write(nameBytes);
        m_target.Write(packed);

        var directory = new BinaryWriter(m_directory);
        directory.Write("PK\x01\x02"u8);
        directory.Write(VERSION);
        WriteEntry(directory);
        directory.Write(new byte[10]); // comment, disk, attributes
        directory.Write(offset);
        directory.Write(nameBytes);
        m_count++;

        void WriteEntry(BinaryWriter writer)
        {
            writer.Write(VERSION);
            writer.Write((short)(NAMES_ARE_UTF8 | (string.IsNullOrEmpty(password) ? 0 : ENCRYPTED)));
            writer.Write(DEFLATED);
            writer.Write(DosTime(time));
            writer.Write(checksum);
            writer.Write(packed.Length);
            writer.Write(content.Length);
            writer.Write(checked((short)nameBytes.Length));
            writer.Write((short)0);
        }
    }

    /// <summary>Writes the directory; the archive is complete only then.</summary>
    internal void Finish()
    {
        var offset = checked((int)target.Position);
        m_target.Write(m_directory.ToArray());
        m_target.Write("PK\x05\x06"u8);
        m_target.Write(0);
        m_target.Write(checked((ushort)m_count));
        m_target.Write((ushort)m_count);
        m_target.Write((int)m_directory.Length);
        m_target.Write(offset);
        m_target.Write((short)0);
        m_target.Flush();
    }

    public void Dispose() => m_target.Dispose();

    byte[] Encrypt(byte[] packed, uint checksum)
    {
        var bytes = new byte[ZipCipher.HEADER_SIZE + packed.Length];
        RandomNumberGenerator.Fill(bytes.AsSpan(0, ZipCipher.HEADER_SIZE));
        bytes[ZipCipher.HEADER_SIZE - 1] = (byte)(checksum >> 24);
        packed.CopyTo(bytes, ZipCipher.HEADER_SIZE);
        new ZipCipher(password!).Encrypt(bytes);
        return bytes;
    }

    static byte[] Deflate(byte[] content)
    {
        using var packed = new MemoryStream();
        using (var deflater = new DeflateStream(packed, CompressionLevel.SmallestSize))
            deflater.Write(content);
        return packed.ToArray();
    }

    // The format knows the years 1980 to 2107, in steps of two seconds.
    static int DosTime(DateTime time) =>
        Math.Clamp(time.Year - 1980, 0, 127) << 25 | time.Month << 21 | time.Day << 16 | time.Hour << 11 | time.Minute << 5 | time.Second / 2;
}

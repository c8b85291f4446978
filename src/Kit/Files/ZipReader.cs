using System.Buffers.Binary;
using System.IO.Compression;
using System.Text;

namespace Tumblebox;

/// <summary>
/// Reads zip archives, entries with a password included. Everything that is wrong with an archive or a password is an
/// <see cref="InvalidDataException"/>.
/// </summary>
sealed class ZipReader
{
    const uint LOCAL_HEADER = 0x04034B50;
    const uint DIRECTORY_ENTRY = 0x02014B50;
    const uint DIRECTORY_END = 0x06054B50;
    const int LOCAL_HEADER_SIZE = 30;
    const int DIRECTORY_ENTRY_SIZE = 46;
    const int DIRECTORY_END_SIZE = 22;
    const int ENCRYPTED = 1;
    const int SIZES_FOLLOW = 8;
    const int STORED = 0;
    const int DEFLATED = 8;

    /// <summary>No level is longer, whatever an archive says.</summary>
    const int MOST_BYTES = 1 << 20;

    readonly byte[] m_archive;
    readonly Dictionary<string, Entry> m_entries = new(StringComparer.OrdinalIgnoreCase);

    readonly record struct Entry(int flags, int method, int time, uint checksum, int packedSize, int size, int offset);

    internal ZipReader(byte[] archive)
    {
        m_archive = archive;
        var end = FindDirectoryEnd();
        count = Short(end + 10);
        var at = Int(end + 16);
        for (var i = 0; i < count; i++)
        {
            if (Int(at) != DIRECTORY_ENTRY)
                throw new InvalidDataException("The directory of the archive is damaged.");
            var nameSize = Short(at + 28);
            var name = Encoding.UTF8.GetString(Bytes(at + DIRECTORY_ENTRY_SIZE, nameSize));
            m_entries.TryAdd(name, new(Short(at + 8), Short(at + 10), Short(at + 12), (uint)Int(at + 16), Size(at + 20), Size(at + 24), Size(at + 42)));
            at += DIRECTORY_ENTRY_SIZE + nameSize + Short(at + 30) + Short(at + 32);
        }
    }

    internal int count { get; }

    /// <summary>The content of an entry, whose name may be spelt in any letter case; null when there is none.</summary>
    internal byte[]? Read(string name, string password)
    {
        if (!m_entries.TryGetValue(name, out var entry))
            return null;
        if (Int(entry.offset) != LOCAL_HEADER)
            throw new InvalidDataException("An entry isn't where the directory says.");
        var start = entry.offset + LOCAL_HEADER_SIZE + Short(entry.offset + 26) + Short(entry.offset + 28);
        var packed = Bytes(start, entry.packedSize);
        if ((entry.flags & ENCRYPTED) != 0)
            packed = Decrypt(packed.ToArray(), entry, password);

        var content = entry.method switch
        {
            STORED => packed.ToArray(),
            DEFLATED => Inflate(packed, Math.Min(entry.size, MOST_BYTES)),
            _ => throw new InvalidDataException("An entry is packed in a way that isn't known."),
        };
        return content.Length == entry.size && ZipCipher.Checksum(content) == entry.checksum
            ? content : throw new InvalidDataException("An entry is damaged, or the password is wrong.");
    }

    static Span<byte> Decrypt(byte[] packed, Entry entry, string password)
    {
        if (packed.Length < ZipCipher.HEADER_SIZE)
            throw new InvalidDataException("An entry is too short for its password.");
        new ZipCipher(password).Decrypt(packed);
        var check = (entry.flags & SIZES_FOLLOW) != 0 ? entry.time >> 8 : (int)(entry.checksum >> 24);
        return packed[ZipCipher.HEADER_SIZE - 1] == check
            ? packed.AsSpan(ZipCipher.HEADER_SIZE) : throw new InvalidDataException("The password is wrong.");
    }

    // No more than the entry says, however much its data would swell to.
    static byte[] Inflate(ReadOnlySpan<byte> packed, int size)
    {
        using var inflater = new DeflateStream(new MemoryStream(packed.ToArray()), CompressionMode.Decompress);
        using var content = new MemoryStream();
        var chunk = new byte[81920];
        for (int read; content.Length <= size && (read = inflater.Read(chunk)) > 0;)
            content.Write(chunk, 0, read);
        return content.ToArray();
    }

    int FindDirectoryEnd()
    {
        // A comment of up to 65535 characters may follow.
        for (var at = m_archive.Length - DIRECTORY_END_SIZE; at >= Math.Max(0, m_archive.Length - DIRECTORY_END_SIZE - ushort.MaxValue); at--)
        {
            if (Int(at) == DIRECTORY_END)
                return at;
        }
        throw new InvalidDataException("This is no zip archive.");
    }

    int Short(int at) => BinaryPrimitives.ReadUInt16LittleEndian(Bytes(at, 2));

    int Int(int at) => BinaryPrimitives.ReadInt32LittleEndian(Bytes(at, 4));

    int Size(int at) => Int(at) is >= 0 and var size ? size : throw new InvalidDataException("The archive is too large.");

    Span<byte> Bytes(int at, int length) =>
        at >= 0 && length <= m_archive.Length - at ? m_archive.AsSpan(at, length) : throw new InvalidDataException("The archive is cut off.");
}

using System.Buffers.Binary;

namespace Tumblebox.Engine;

/// <summary>
/// A font file: which characters it has, and its measures. Only the tables asked for are read, so that looking through a
/// system's fonts stays quick.
/// </summary>
sealed class FontFile
{
    readonly string m_path;
    readonly Dictionary<uint, (uint offset, int length)> m_tables = [];
    readonly byte[] m_characters;
    readonly int m_collectionOffset;
    byte[]? m_data;

    public FontFile(string path)
    {
        m_path = path;
        using var file = File.OpenRead(path);
        var head = Read(file, 0, 16);
        // A collection holds several fonts that share tables; the first one is taken.
        if (Tag(head) == Tag("ttcf"u8))
            m_collectionOffset = (int)U32(head, 12);
        var count = U16(Read(file, m_collectionOffset, 12), 4);
        var directory = Read(file, m_collectionOffset + 12, count * 16);
        for (var i = 0; i < count; i++)
            m_tables[Tag(directory.AsSpan(i * 16))] = (U32(directory, i * 16 + 8), (int)U32(directory, i * 16 + 12));
        // The rasteriser believes all that it reads.
        if (m_tables.Values.Any(table => table.length < 0 || table.offset + table.length > file.Length))
            throw new InvalidDataException($"{path} is cut off.");
        // Without outlines there are only coloured pictures, as in emoji fonts.
        hasOutlines = m_tables.ContainsKey(Tag("glyf"u8)) || m_tables.ContainsKey(Tag("CFF "u8));
        m_characters = FindCharacters(ReadTable(file, "cmap"u8));
        unitsPerEm = U16(ReadTable(file, "head"u8), 18);
        var lines = ReadTable(file, "hhea"u8);
        ascent = (short)U16(lines, 4);
        descent = (short)U16(lines, 6);
    }

    public bool hasOutlines { get; }
    public int unitsPerEm { get; }
    public int ascent { get; }
    public int descent { get; }

    /// <summary>The whole file, as the rasteriser wants it.</summary>
    public byte[] data
    {
        get
        {
            if (m_data != null)
                return m_data;
            m_data = File.ReadAllBytes(m_path);
            // The rasteriser knows no collections: the first font's directory takes the place of the collection's.
            if (m_collectionOffset > 0)
                m_data.AsSpan(m_collectionOffset, 12 + m_tables.Count * 16).CopyTo(m_data);
            return m_data;
        }
    }

    public bool Has(int character)
    {
        try
        {
            return Search(m_characters, character);
        }
        catch (ArgumentOutOfRangeException)
        {
            // The table points out of itself: a broken font has nothing to offer.
            return false;
        }
    }

    static bool Search(byte[] map, int character)
    {
        if (map.Length == 0)
            return false;
        if (U16(map, 0) == 12)
        {
            var groups = (int)U32(map, 12);
            for (var i = 0; i < groups; i++)
            {
                var at = 16 + i * 12;
                if (character <= U32(map, at + 4))
                    return character >= U32(map, at) && U32(map, at + 8) + character - U32(map, at) != 0;
            }
            return false;
        }
        var segments = U16(map, 6) / 2;
        for (var i = 0; i < segments && character <= 0xFFFF; i++)
        {
            if (character > U16(map, 14 + i * 2))
                continue;
            var start = U16(map, 16 + (segments + i) * 2);
            if (character < start)
                return false;
            var delta = U16(map, 16 + (segments * 2 + i) * 2);
            var rangeAt = 16 + (segments * 3 + i) * 2;
            var range = U16(map, rangeAt);
            if (range == 0)
                return (ushort)(character + delta) != 0;
            var glyphAt = rangeAt + range + (character - start) * 2;
            return glyphAt + 2 <= map.Length && U16(map, glyphAt) != 0;
        }
        return false;
    }

    /// <summary>The widest of the tables that lead from Unicode to glyphs.</summary>
    static byte[] FindCharacters(byte[] cmap)
    {
        byte[] found = [];
        for (var i = 0; cmap.Length > 4 && i < U16(cmap, 2); i++)
        {
            var offset = (int)U32(cmap, 4 + i * 8 + 4);
            var format = U16(cmap, offset);
            if (format == 12)
                return cmap[offset..(offset + (int)U32(cmap, offset + 4))];
            if (format == 4)
                found = cmap[offset..];
        }
        return found;
    }

    byte[] ReadTable(FileStream file, ReadOnlySpan<byte> tag) =>
        m_tables.TryGetValue(Tag(tag), out var table) ? Read(file, table.offset, table.length) : throw new InvalidDataException($"{m_path} lacks a table.");

    static byte[] Read(FileStream file, long offset, int length)
    {
        if (length < 0 || offset + length > file.Length)
            throw new InvalidDataException("A font's table lies outside of its file.");
        var bytes = new byte[length];
        file.Position = offset;
        file.ReadExactly(bytes);
        return bytes;
    }

    static uint Tag(ReadOnlySpan<byte> bytes) => BinaryPrimitives.ReadUInt32BigEndian(bytes);
    static ushort U16(byte[] bytes, int at) => BinaryPrimitives.ReadUInt16BigEndian(bytes.AsSpan(at));
    static uint U32(byte[] bytes, int at) => BinaryPrimitives.ReadUInt32BigEndian(bytes.AsSpan(at));
}

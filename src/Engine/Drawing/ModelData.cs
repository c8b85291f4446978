using System.IO.Compression;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Tumblebox.Engine;

/// <summary>
/// A model as it lies in a ".model" file: three levels of detail, and convex hulls for its collider.
/// Files are written by the workshop and read when a template first asks for them.
/// </summary>
/// <param name="lods">From the finest to the coarsest.</param>
/// <param name="hulls">Corners of convex parts that together fill the model; the first one is the outline of it all.</param>
public sealed record ModelData(MeshData[] lods, Vector3[][] hulls, Bounds bounds)
{
    const uint SIGNATURE = 0x314D4254; // "TBM1"

    /// <summary>More than any model has. A damaged file could ask for all the memory there is.</summary>
    const int MOST = 1 << 18;

    public void Write(Stream stream)
    {
        using var packed = new DeflateStream(stream, CompressionLevel.SmallestSize, leaveOpen: true);
        using var writer = new BinaryWriter(packed);
        writer.Write(SIGNATURE);
        WriteVector(writer, bounds.center);
        WriteVector(writer, bounds.size);
        writer.Write(lods.Length);
        foreach (var lod in lods)
        {
            writer.Write(lod.vertices.Length);
            writer.Write(MemoryMarshal.AsBytes<MeshVertex>(lod.vertices));
            writer.Write(lod.indices.Length);
            writer.Write(MemoryMarshal.AsBytes<ushort>(lod.indices));
        }
        writer.Write(hulls.Length);
        foreach (var hull in hulls)
        {
            writer.Write(hull.Length);
            writer.Write(MemoryMarshal.AsBytes<Vector3>(hull));
        }
    }

    public static ModelData Read(Stream stream)
    {
        using var unpacked = new DeflateStream(stream, CompressionMode.Decompress, leaveOpen: true);
        using var reader = new BinaryReader(unpacked);
        if (reader.ReadUInt32() != SIGNATURE)
            throw new InvalidDataException("Not a model file.");
        var bounds = new Bounds(ReadVector(reader), ReadVector(reader));
        var lods = new MeshData[ReadCount(reader)];
        for (var i = 0; i < lods.Length; i++)
            lods[i] = new MeshData(ReadArray<MeshVertex>(reader), ReadArray<ushort>(reader));
        var hulls = new Vector3[ReadCount(reader)][];
        for (var i = 0; i < hulls.Length; i++)
            hulls[i] = ReadArray<Vector3>(reader);
        return new ModelData(lods, hulls, bounds);
    }

    static T[] ReadArray<T>(BinaryReader reader) where T : unmanaged
    {
        var array = new T[ReadCount(reader)];
        reader.BaseStream.ReadExactly(MemoryMarshal.AsBytes(array.AsSpan()));
        return array;
    }

    static int ReadCount(BinaryReader reader) => reader.ReadInt32() is >= 0 and <= MOST and var count ? count : throw new InvalidDataException("A damaged model.");

    static void WriteVector(BinaryWriter writer, Vector3 v)
    {
        writer.Write(v.X);
        writer.Write(v.Y);
        writer.Write(v.Z);
    }

    static Vector3 ReadVector(BinaryReader reader) => new(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle());
}

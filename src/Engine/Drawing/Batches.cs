using System.Numerics;
using Raylib_cs;

namespace Tumblebox.Engine;

/// <summary>What is to be drawn, sorted so that everything alike goes in one call.</summary>
sealed unsafe class Batches : IDisposable
{
    /// <summary>A run of instances that share everything else.</summary>
    readonly record struct Batch(int queue, string shader, ShaderSource source, uint texture, MeshData mesh, bool isMirrored, int first, int count)
    {
        public int triangles => mesh.indices.Length / 3 * count;
        public bool isBlended => queue >= Material.TRANSPARENT || source.isBlended;
    }

    struct Entry
    {
        public Matrix4x4 matrix;
        public Material material;
        public ShaderSource source;
        public Texture? texture;
        public MeshData mesh;
        public bool isMirrored;
        public bool isGround;

        /// <summary>How high the heap is around it; what is no part of the heap is not darkened by it.</summary>
        public float heapHeight;
    }

    const string OUTLINE = "Passes/Outline";

    /// <summary>In the world's units.</summary>
    public const float OUTLINE_WIDTH = 0.07f;

    readonly List<Batch> m_batches = [];
    readonly List<Batch> m_outlines = [];
    Entry[] m_entries = new Entry[64];
    ulong[] m_keys = new ulong[64];
    int[] m_order = new int[64];
    Instance[] m_instances = new Instance[64];
    int m_instanceCount;
    uint m_buffer;
    int m_bufferSize;

    public int count => m_batches.Count;

    /// <param name="detail">Which of the models' levels of detail.</param>
    /// <param name="heap">Darkens what lies deep; null where the shaders find that out themselves.</param>
    public void Build(ReadOnlySpan<Seen> things, Vector3 eye, int detail, HeapHeights? heap)
    {
        if (m_keys.Length < things.Length)
        {
            var size = (int)BitOperations.RoundUpToPowerOf2((uint)things.Length);
            (m_entries, m_keys, m_order, m_instances) = (new Entry[size], new ulong[size], new int[size], new Instance[size * 2]);
        }
        var count = 0;
        foreach (ref readonly var thing in things)
        {
            if (thing.renderer.GetMesh(detail) is not { } mesh)
                continue;
            var material = thing.material;
            var entry = new Entry
            {
                matrix = thing.matrix,
                material = material,
                source = Shaders.Find(material.shader),
                texture = material.GetTexture("_MainTex"),
                mesh = mesh,
                isMirrored = thing.matrix.GetDeterminant() < 0,
                isGround = !thing.renderer.isSolid,
                heapHeight = heap != null && thing.renderer.isSolid ? heap.Get(thing.matrix.Translation) : 0,
            };
            m_entries[count] = entry;
            m_order[count] = count;
            m_keys[count++] = GetKey(entry, eye);
        }
        Array.Sort(m_keys, m_order, 0, count);
        m_batches.Clear();
        m_outlines.Clear();
        for (var i = 0; i < count; i++)
        {
            ref readonly var entry = ref m_entries[m_order[i]];
            var (material, source) = (entry.material, entry.source);
            var offset = material.GetOffset("_MainTex");
            m_instances[i] = new Instance(entry.matrix)
            {
                color = material.Get(source.colorName),
                extra = new(entry.heapHeight, offset.X, offset.Y, material.GetFloat("_LerpValue")),
            };
            var batch = new Batch(material.renderQueue, material.shader, source, entry.texture?.gpu ?? Rlgl.GetTextureIdDefault(), entry.mesh, entry.isMirrored, i, 1);
            if (m_batches.Count > 0 && m_batches[^1] with { first = i, count = 1 } == batch)
                m_batches[^1] = m_batches[^1] with { count = m_batches[^1].count + 1 };
            else
                m_batches.Add(batch);
        }
        AddOutlines(things, detail, count);
        Upload();
    }

    /// <summary>
    /// Draws how far everything is from the sun. The ground has to be there too: soft edges come from mixing neighbouring depths,
    /// and endless depth next to a toy would outweigh it.
    /// </summary>
    /// <param name="from">The first batch.</param>
    /// <param name="budget">Stops after about so many triangles.</param>
    /// <returns>The batch to go on with.</returns>
    public int DrawDepth(int from, int budget)
    {
        for (; from < m_batches.Count && budget > 0; from++)
        {
            var batch = m_batches[from];
            if (batch.isBlended)
                continue;
            Draw(batch);
            budget -= batch.triangles;
        }
        return from;
    }

    /// <inheritdoc cref="DrawDepth"/>
    public int Draw(int from, int budget, Quality quality, Action<GpuShader> prepare)
    {
        if (from == 0)
            DrawOutlines(prepare);
        GpuShader? used = null;
        for (; from < m_batches.Count && budget > 0; from++)
        {
            var batch = m_batches[from];
            var shader = Shaders.Get(batch.shader, quality);
            if (shader != used)
            {
                shader.Use();
                prepare(shader);
                used = shader;
            }
            shader.SetTexture("uTexture", 0, batch.texture);
            if (batch.isBlended)
            {
                Rlgl.EnableColorBlend();
                Rlgl.DisableDepthMask();
            }
            Draw(batch);
            if (batch.isBlended)
            {
                Rlgl.EnableDepthMask();
                Rlgl.DisableColorBlend();
            }
            budget -= batch.triangles;
        }
        return from;
    }

    public void Dispose() => Rlgl.UnloadVertexBuffer(m_buffer);

    void DrawOutlines(Action<GpuShader> prepare)
    {
        if (m_outlines.Count == 0)
            return;
        var shader = Shaders.Get(OUTLINE);
        shader.Use();
        prepare(shader);
        // Behind everything that touches it, so that only what sticks out of the toy itself is seen.
        foreach (var batch in m_outlines)
            Draw(batch);
    }

    void Draw(in Batch batch)
    {
        // In the game's world fronts turn clockwise, and a mirrored object turns them round.
        Rlgl.SetCullFace(batch.isMirrored ? 1 : 0);
        batch.mesh.gpu.Draw(m_buffer, batch.first, batch.count);
    }

    void AddOutlines(ReadOnlySpan<Seen> things, int detail, int at)
    {
        foreach (ref readonly var thing in things)
        {
            var color = thing.outline.a > 0 ? thing.outline : Shaders.Find(thing.material.shader).outline;
            if (color.a <= 0 || thing.renderer.GetMesh(detail) is not { } mesh)
                continue;
            if (at == m_instances.Length)
                Array.Resize(ref m_instances, at * 2);
            m_instances[at] = new Instance(thing.matrix) { color = color, extra = new(OUTLINE_WIDTH, 0, 0, 0) };
            // Turned inside out: the near half of the grown shape would hide the toy.
            m_outlines.Add(new(0, OUTLINE, Shaders.Find(OUTLINE), 0, mesh, thing.matrix.GetDeterminant() >= 0, at++, 1));
        }
        m_instanceCount = at;
    }

    void Upload()
    {
        if (m_instanceCount == 0)
            return;
        if (m_bufferSize < m_instanceCount)
        {
            Dispose();
            m_bufferSize = m_instances.Length;
            m_buffer = Rlgl.LoadVertexBuffer(null, m_bufferSize * sizeof(Instance), true);
        }
        fixed (Instance* data = m_instances)
            Rlgl.UpdateVertexBuffer(m_buffer, data, m_instanceCount * sizeof(Instance), 0);
    }

    static ulong GetKey(in Entry entry, Vector3 eye)
    {
        var queue = (ulong)Math.Clamp(entry.material.renderQueue, 0, 0xFFFF) << 48;
        if (entry.material.renderQueue >= Material.TRANSPARENT || entry.source.isBlended)
        {
            // From far to near. Positive floats sort like their bits.
            return queue | (ulong)~BitConverter.SingleToUInt32Bits(Vector3.DistanceSquared(entry.matrix.Translation, eye));
        }
        // The ground comes last: toys hide most of it, and what is hidden costs little.
        var ground = entry.isGround ? 1UL << 47 : 0;
        var look = (ulong)(uint)HashCode.Combine(entry.source, entry.texture) << 16;
        return queue | ground | look & 0x7FFF_FFFF_0000 | (uint)entry.mesh.gpu.GetHashCode() << 1 & 0xFFFE | (entry.isMirrored ? 1u : 0);
    }
}

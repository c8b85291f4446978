/*
 * Turns living particles into textured quads and draws them in batches from one shared vertex
 * buffer. Begin sets the view, Add collects quads, and Flush sends them; Draw does this for one
 * object on the canvas and DrawWorld for those on a camera's layers. A batch has one texture and
 * one view, so it is flushed when the texture changes, when the buffer is full and at the end. The
 * single instance is made at the first drawing and needs a working graphics context by then.
 */
using System.Numerics;
using Raylib_cs;

namespace Tumblebox.Engine;

/// <summary>Draws particles, many sources in one call. The world and the canvas use the same.</summary>
sealed unsafe class ParticleDrawer
{
    /// <summary>
    /// Four corners each make 16384 vertices, which the 16-bit indices can still reach.
    /// </summary>
    const int MOST_QUADS = 4096;

    static ParticleDrawer? m_current;

    readonly ParticleVertex[] m_vertices = new ParticleVertex[MOST_QUADS * 4];
    readonly uint m_array;
    readonly uint m_buffer;
    int m_quads;
    /// <summary>
    /// Texture of the quads that wait in the buffer.
    /// </summary>
    uint m_texture;
    Matrix4x4 m_view;

    ParticleDrawer()
    {
        m_array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(m_array);
        m_buffer = Rlgl.LoadVertexBuffer(null, m_vertices.Length * sizeof(ParticleVertex), true);
        // The offsets must match the layout of ParticleVertex: three floats of place take 12
        // bytes, two of texture 8, and the colour starts at 20 as four bytes read as 0 to 1.
        Rlgl.SetVertexAttribute(0, 3, Rlgl.FLOAT, false, sizeof(ParticleVertex), 0);
        Rlgl.SetVertexAttribute(1, 2, Rlgl.FLOAT, false, sizeof(ParticleVertex), 12);
        Rlgl.SetVertexAttribute(2, 4, Rlgl.UNSIGNED_BYTE, true, sizeof(ParticleVertex), 20);
        for (var i = 0u; i < 3; i++)
            Rlgl.EnableVertexAttribute(i);
        // Two triangles a quad, the same for every batch, so they are loaded only once: quad 1 has
        // 4, 5, 6 and 4, 6, 7.
        var indices = new ushort[MOST_QUADS * 6];
        for (var i = 0; i < MOST_QUADS; i++)
            ((ReadOnlySpan<ushort>)[0, 1, 2, 0, 2, 3]).ToArray().Select(corner => (ushort)(i * 4 + corner)).ToArray().CopyTo(indices, i * 6);
        fixed (ushort* data = indices)
            Rlgl.LoadVertexBufferElement(data, indices.Length * sizeof(ushort), false);
        Rlgl.DisableVertexArray();
    }

    static ParticleDrawer current => m_current ??= new();

    /// <summary>
    /// Draws a source on the canvas, over what is there. Scissors stay as they are; shader, vertex array, texture and blending are
    /// this method's own afterwards.
    /// </summary>
    /// <param name="canvas">From canvas units to the graphics card's -1 to 1.</param>
    /// <param name="opacity">Of the groups around it.</param>
    internal static void Draw(Particles particles, Matrix4x4 canvas, float opacity)
    {
        if (!particles.IsAlive(withChildren: false))
            return;
        // The zero flattens the depth, so a particle's rise does not move it on the canvas.
        current.Begin(Matrix4x4.CreateScale(ParticleEffect.CANVAS_UNITS, ParticleEffect.CANVAS_UNITS, 0) * canvas);
        current.Add(particles, opacity);
        current.Flush();
    }

    /// <summary>Draws all of the world's that a camera sees.</summary>
    internal static void DrawWorld(Camera camera)
    {
        // What is up the screen for a particle is the world's z.
        var turn = new Matrix4x4(1, 0, 0, 0, 0, 0, 1, 0, 0, 1, 0, 0, 0, 0, 0, 1);
        current.Begin(turn * camera.projection);
        foreach (var particles in Particles.inWorld)
        {
            // The shift binds before the and: layer 3 tests the bit of value 8.
            if ((camera.layers & 1 << particles.sceneObject.layer) != 0)
                current.Add(particles, 1);
        }
        current.Flush();
    }

    void Begin(Matrix4x4 view)
    {
        m_view = view * Matrix4x4.CreateScale(1, GpuState.up, 1);
        m_quads = 0;
    }

    void Add(Particles particles, float opacity)
    {
        var place = particles.place;
        foreach (var cloud in particles.clouds)
        {
            if (cloud.particles.Length == 0)
                continue;
            var source = cloud.source;
            var picture = source.texture.Length > 0 ? Resources.Load<Texture>(source.texture) : null;
            var texture = picture?.gpu ?? ParticleAtlas.texture.gpu;
            // Quads already waiting belong to the old texture and must go out before it is
            // replaced.
            if (texture != m_texture)
                Flush();
            m_texture = texture;
            var part = picture == null ? source.sprite : new(0, 0, 1, 1);
            foreach (ref readonly var particle in cloud.particles)
            {
                // Makes room first, because the other Add writes without checking.
                if (m_quads == MOST_QUADS)
                    Flush();
                Add(particle, source, source.follows ? place : Vector3.Zero, part, particles.color, opacity);
            }
        }
    }

    void Add(in Particle p, ParticleSource source, Vector3 origin, Rect part, Color tint, float opacity)
    {
        // Picks the sample for the particle's age: halfway through its life, with 64 samples, it
        // is number 31. Move takes particles out once their age reaches their life.
        var at = (int)(p.age / p.life * (source.sizes.Length - 1));
        // Half the side, since the corners are laid out from the centre.
        var size = p.size * source.sizes[at] / 2;
        var color = p.color * source.tints[at] * tint;
        var alpha = color.a * source.alphas[at] * opacity;
        // The colour is multiplied by its opacity, as the blending in Flush expects. An alpha of 0
        // then leaves all of the background, so the particle only adds light.
        Color32 shown = new Color(color.r * alpha, color.g * alpha, color.b * alpha, source.isAdded ? 0 : alpha);

        var angle = p.angle * (MathF.PI / 180);
        var (width, height) = (size, size);
        if (source.stretch > 0)
        {
            // The flight replaces the particle's own angle and spin. At a speed of 4 and a stretch
            // of 0.1, each half grows by 0.2 and the whole by 0.4.
            angle = MathF.Atan2(p.velocity.Y, p.velocity.X);
            width += new Vector2(p.velocity.X, p.velocity.Y).Length() * source.stretch / 2;
        }
        // The cosine goes below zero for half of each turn, which mirrors the quad and reverses
        // its winding; Flush draws both sides for that reason.
        if (p.flutter != 0)
            height *= MathF.Cos(p.age * p.flutter * MathF.Tau);
        var (sin, cos) = MathF.SinCos(angle);
        var right = new Vector3(cos * width, sin * width, 0);
        var up = new Vector3(-sin * height, cos * height, 0);
        var place = origin + p.place;
        var quad = m_vertices.AsSpan(m_quads++ * 4, 4);
        quad[0] = new(place - right - up, new(part.xMin, part.yMin), shown);
        quad[1] = new(place + right - up, new(part.xMax, part.yMin), shown);
        quad[2] = new(place + right + up, new(part.xMax, part.yMax), shown);
        quad[3] = new(place - right + up, new(part.xMin, part.yMax), shown);
    }

    void Flush()
    {
        if (m_quads == 0)
            return;
        // Without the depth test nothing drawn earlier can hide particles, and they cover each
        // other in the order in which they were added.
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        GpuState.BlendPremultiplied();
        var shader = Shaders.Get("Passes/Particles");
        shader.Use();
        shader.Set("uView", m_view);
        shader.SetTexture("uTexture", 0, m_texture);
        Rlgl.EnableVertexArray(m_array);
        // Uploads only the part of the array that is filled.
        fixed (ParticleVertex* data = m_vertices)
            Rlgl.UpdateVertexBuffer(m_buffer, data, m_quads * 4 * sizeof(ParticleVertex), 0);
        Rlgl.DrawVertexArrayElements(0, m_quads * 6, null);
        // View and texture stay set, so a caller that flushed a full buffer can go on adding to
        // the same source.
        m_quads = 0;
    }
}

using System.Collections.Concurrent;
using Raylib_cs;

namespace Tumblebox.Engine;

/// <summary>
/// What nobody refers to any longer, but still takes up room on the graphics card. Only the drawing thread may free it, and the
/// garbage collector runs on another.
/// </summary>
sealed class GpuBin
{
    static GpuBin? m_current;
    readonly ConcurrentQueue<Action> m_thrown = new();

    /// <summary>The open window's. What it holds when the window closes went with the window.</summary>
    internal static GpuBin current => m_current ??= new();

    internal void ThrowTexture(uint id) => m_thrown.Enqueue(() => Rlgl.UnloadTexture(id));

    internal void ThrowMesh(uint vertices, uint indices) => m_thrown.Enqueue(() =>
    {
        Rlgl.UnloadVertexBuffer(vertices);
        Rlgl.UnloadVertexBuffer(indices);
    });

    internal void Empty()
    {
        while (m_thrown.TryDequeue(out var free))
            free();
    }
}

using Silk.NET.OpenGL;

namespace Zuvan.Desktop;

/// <summary>A block of vertices, indices or uniforms on the card.</summary>
public sealed class GpuBuffer(GL gl, BufferTargetARB target, BufferUsageARB usage = BufferUsageARB.StreamDraw) : IDisposable
{
    public uint Handle { get; } = gl.GenBuffer();

    public void Bind() => gl.BindBuffer(target, Handle);

    /// <summary>Binds it and gives it new memory, so that draws which still read the old need not be waited for.</summary>
    public unsafe void Fill<T>(ReadOnlySpan<T> items, int spareBytes = 0)
        where T : unmanaged
    {
        Bind();
        gl.BufferData(target, (nuint)(items.Length * sizeof(T) + spareBytes), null, usage);
        if (!items.IsEmpty)
            gl.BufferSubData(target, 0, items);
    }

    public void Dispose() => gl.DeleteBuffer(Handle);
}

using Silk.NET.OpenGL;

namespace Zuvan.Desktop;

/// <summary>The locations of the world shaders' inputs.</summary>
enum VertexInput : uint
{
    Position,
    Normal,
    Color,
    Uv,
    Region,
    Bones,
    Weights,
    PlacementX,
    PlacementY,
    PlacementZ,
    Tint,
}

/// <summary>
/// Points inputs of the bound vertex array at the fields of the bound buffer's records, one field after another.
/// </summary>
struct VertexLayout(GL gl, int stride, nint offset = 0)
{
    public void Floats(VertexInput input, int count)
    {
        gl.VertexAttribPointer((uint)input, count, VertexAttribPointerType.Float, false, (uint)stride, offset);
        Advance(input, count * sizeof(float));
    }

    public void Color(VertexInput input)
    {
        gl.VertexAttribPointer((uint)input, 4, VertexAttribPointerType.UnsignedByte, true, (uint)stride, offset);
        Advance(input, 4);
    }

    public void FourBytes(VertexInput input)
    {
        gl.VertexAttribIPointer((uint)input, 4, VertexAttribIType.UnsignedByte, (uint)stride, offset);
        Advance(input, 4);
    }

    public void Integer(VertexInput input)
    {
        gl.VertexAttribIPointer((uint)input, 1, VertexAttribIType.Int, (uint)stride, offset);
        Advance(input, sizeof(int));
    }

    void Advance(VertexInput input, int bytes)
    {
        gl.EnableVertexAttribArray((uint)input);
        offset += bytes;
    }
}

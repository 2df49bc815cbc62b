using Silk.NET.OpenGL;

namespace Zuvan.Desktop;

/// <summary>A linked pair of GLSL 3.30 shaders. A source without a version line is given one.</summary>
public sealed class ShaderProgram : IDisposable
{
    readonly GL gl;
    readonly uint handle;
    readonly Dictionary<string, int> uniforms = [];

    /// <exception cref="DesktopException">The driver refuses a shader.</exception>
    public ShaderProgram(GL gl, string vertexSource, string fragmentSource)
    {
        this.gl = gl;
        Preparations.SoFar.Shaders++;
        handle = gl.CreateProgram();
        Attach(ShaderType.VertexShader, vertexSource);
        Attach(ShaderType.FragmentShader, fragmentSource);
        gl.LinkProgram(handle);
        if (gl.GetProgram(handle, ProgramPropertyARB.LinkStatus) == 0)
            throw new DesktopException($"The graphics driver cannot link a shader: {gl.GetProgramInfoLog(handle)}");
    }

    /// <summary>The text of a <c>.glsl</c> file of this project.</summary>
    public static string Source(string name)
    {
        using var reader = new StreamReader(typeof(ShaderProgram).Assembly.GetManifestResourceStream($"{name}.glsl")!);
        return reader.ReadToEnd();
    }

    public void Use() => gl.UseProgram(handle);

    /// <summary>-1, which OpenGL ignores, for a uniform that the shaders do not use.</summary>
    public int Locate(string uniform) =>
        uniforms.TryGetValue(uniform, out int location) ? location : uniforms[uniform] = gl.GetUniformLocation(handle, uniform);

    /// <summary>Like the other setters, for the program that is in use.</summary>
    public void Set(string uniform, int value) => gl.Uniform1(Locate(uniform), value);

    public void Set(string uniform, Vector4 value) => gl.Uniform4(Locate(uniform), value.X, value.Y, value.Z, value.W);

    public unsafe void Set(string uniform, ReadOnlySpan<Vector4> values)
    {
        fixed (Vector4* first = values)
            gl.Uniform4(Locate(uniform), (uint)values.Length, (float*)first);
    }

    /// <summary>The shader multiplies by it from the left: <c>matrix * point</c>.</summary>
    public unsafe void Set(string uniform, Matrix4x4 value) => gl.UniformMatrix4(Locate(uniform), 1, false, (float*)&value);

    public void BindBlock(string block, uint binding)
    {
        if (gl.GetUniformBlockIndex(handle, block) is var index and not uint.MaxValue)
            gl.UniformBlockBinding(handle, index, binding);
    }

    public void Dispose() => gl.DeleteProgram(handle);

    void Attach(ShaderType type, string source)
    {
        uint shader = gl.CreateShader(type);
        gl.ShaderSource(
            shader, source.StartsWith("#version", StringComparison.Ordinal) ? source : $"#version 330 core\n{source}");
        gl.CompileShader(shader);
        if (gl.GetShader(shader, ShaderParameterName.CompileStatus) == 0)
            throw new DesktopException($"The graphics driver cannot compile a shader: {gl.GetShaderInfoLog(shader)}");
        gl.AttachShader(handle, shader);
        gl.DeleteShader(shader);
    }
}

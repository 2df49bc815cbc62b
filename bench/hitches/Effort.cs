using System.Runtime;

namespace Vorlesk.Bench;

/// <summary>Amounts of the work that can make a frame long.</summary>
readonly record struct Effort(params double[] Amounts)
{
    static readonly string[] kinds =
    [
        "ms of work", "methods compiled", "ms compiling", "collections", "ms paused", "shaders linked", "meshes sent",
        "textures sent", "KB of textures", "glyphs and sprites rasterised", "elements laid out",
    ];

    public static Effort None { get; } = new(new double[kinds.Length]);

    /// <summary>Since the start of the process. Of work and compiling, only this thread's counts: it waits for no other's.</summary>
    public static Effort SoFar => new(
        ThreadTime.Milliseconds,
        JitInfo.GetCompiledMethodCount(currentThread: true),
        JitInfo.GetCompilationTime(currentThread: true).TotalMilliseconds,
        GC.CollectionCount(0),
        GC.GetTotalPauseDuration().TotalMilliseconds,
        Preparations.SoFar.Shaders,
        Preparations.SoFar.Meshes,
        Preparations.SoFar.Textures,
        Preparations.SoFar.TextureBytes / 1024,
        Preparations.SoFar.Pictures,
        LayoutPass.ElementsLaidOut);

    public static Effort operator +(Effort one, Effort other) => new([.. one.Amounts.Zip(other.Amounts, (a, b) => a + b)]);

    public static Effort operator -(Effort one, Effort other) => new([.. one.Amounts.Zip(other.Amounts, (a, b) => a - b)]);

    public override string ToString() => string.Join(", ", Amounts.Zip(kinds)
        .Where(part => part.First >= 0.5)
        .Select(part => $"{part.First:0} {part.Second}"));
}

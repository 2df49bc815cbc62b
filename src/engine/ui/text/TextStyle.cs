namespace Zuvan.Engine;

/// <summary>How a stretch of text looks: the label's own font, under the tags that are open there.</summary>
[Shared]
sealed record TextStyle(float BaseSize, FontWeight BaseWeight)
{
    public OpenTag<Color32>? Colors { get; init; }

    public OpenTag<float>? Sizes { get; init; }

    public bool BoldTag { get; init; }

    public bool Italic { get; init; }

    public bool Underlined { get; init; }

    public string? Link { get; init; }

    public float Size => Sizes?.Value ?? BaseSize;

    public FontWeight Weight => BoldTag ? FontWeight.Bold : BaseWeight;
}

/// <summary>A tag that nests: closing it brings back the one outside.</summary>
sealed record OpenTag<T>(T Value, OpenTag<T>? Outer, int Depth)
{
    // Tags may be left open without end. Past this depth a new one replaces the innermost.
    const int MaxDepth = 16;

    public static OpenTag<T> Inside(OpenTag<T>? outer, T value) =>
        outer is { Depth: MaxDepth } ? outer with { Value = value } : new(value, outer, (outer?.Depth ?? 0) + 1);
}

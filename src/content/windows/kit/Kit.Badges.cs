namespace Vorlesk.Content;

public static partial class Kit
{
    /// <summary>A <see cref="RedDotNotification"/> on the top right corner of its parent.</summary>
    public static SceneObject RedDot() => Bound<RedDotNotification>(dot =>
        Picture(Shapes.Disc, Theme.Bad).Named("Red dot").Size(18, 18).Pinned(Anchor.TopRight, 4, 4).Into(out dot.red_dot).With(
            Label().FontSize(Theme.SmallestTextSize).Bold().Centered().OneLine().Filling().Into(out dot.dotsDount)));
}

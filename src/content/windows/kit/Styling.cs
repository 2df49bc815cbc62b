namespace Vorlesk.Content;

/// <summary>How an element looks. What is about text goes to the first label in it.</summary>
public static class Styling
{
    const float OutlineWidth = 1.25f;

    extension(SceneObject element)
    {
        /// <summary>The colour of its first label or image; take it from the <see cref="Theme"/>.</summary>
        public SceneObject Colored(Color color) => element.Set<Visual>(visual => visual.Color = color);

        public SceneObject Muted() => element.Set<Label>(label => label.Color = Theme.Muted);

        public SceneObject Bold() => element.Set<Label>(label => label.Weight = FontWeight.SemiBold);

        public SceneObject FontSize(float size) => element.Set<Label>(label => label.FontSize = size);

        public SceneObject Centered() => element.Set<Label>(label => label.Align = TextAlign.Center);

        public SceneObject RightAligned() => element.Set<Label>(label => label.Align = TextAlign.Right);

        /// <summary>For text over the world.</summary>
        public SceneObject Outlined() =>
            element.Set<Label>(label =>
            {
                label.OutlineWidth = OutlineWidth;
                label.OutlineColor = Theme.TextOutline;
            });

        /// <summary>Shrinks rather than wraps.</summary>
        public SceneObject OneLine() =>
            element.Set<Label>(label =>
            {
                label.Wraps = false;
                label.ShrinksTo = Theme.SmallestTextSize;
            });

        /// <summary>Reads markup. A player's words get into such a label only through <see cref="RichText.Escape"/>.</summary>
        public SceneObject Rich() => element.Set<Label>(label => label.Rich = true);

        /// <summary>
        /// Adds a background that catches the pointer; with no shape, a plain box. Later ones lie over earlier ones.
        /// </summary>
        public SceneObject Backed(Sprite? shape, Color color) =>
            element.With<Image>(image =>
            {
                image.Sprite = shape;
                image.Color = color;
            });

        /// <summary>Gives it the background of a well.</summary>
        public SceneObject Sunken() => element.Backed(Shapes.Box, Theme.Well).Backed(Shapes.BoxEdge, Theme.Raised);
    }
}

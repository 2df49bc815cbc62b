namespace Vorlesk.Content;

/// <summary>How large an element is, where it sits, and how it arranges its children.</summary>
public static class Sizing
{
    extension(SceneObject element)
    {
        public SceneObject Width(float width) => element.MinWidth(0).Rectangle(rect => rect.Width = width);

        public SceneObject Height(float height) => element.MinHeight(0).Rectangle(rect => rect.Height = height);

        public SceneObject Size(float width, float height) => element.Width(width).Height(height);

        public SceneObject MinWidth(float width) => element.Rectangle(rect => rect.MinSize = rect.MinSize with { X = width });

        public SceneObject MinHeight(float height) => element.Rectangle(rect => rect.MinSize = rect.MinSize with { Y = height });

        public SceneObject MaxWidth(float width) => element.Rectangle(rect => rect.MaxSize = rect.MaxSize with { X = width });

        public SceneObject MaxHeight(float height) => element.Rectangle(rect => rect.MaxSize = rect.MaxSize with { Y = height });

        /// <summary>Takes a share of the spare room along its row or column.</summary>
        public SceneObject Grow(float share = 1) => element.Rectangle(rect => rect.Grow = share);

        /// <summary>Its place across its row or column.</summary>
        public SceneObject AlignSelf(Align align) => element.Rectangle(rect => rect.AlignSelf = align);

        /// <summary>
        /// Out of the layout, at an <see cref="Anchor"/> of its parent, fitted to its content. Positive y is up.
        /// </summary>
        public SceneObject Pinned(Vector2 anchor, float x = 0, float y = 0) => element.Rectangle(rect =>
        {
            rect.Pin(anchor, new(x, y));
            rect.IgnoreLayout = rect.FitWidth = rect.FitHeight = true;
        });

        /// <summary>Out of the layout, over its whole parent.</summary>
        public SceneObject Filling(Insets margin = default) => element.Rectangle(rect =>
        {
            rect.IgnoreLayout = true;
            rect.FitWidth = false;
            rect.FitHeight = false;
            rect.Fill(margin);
        });

        /// <summary>Out of the layout, as a strip along the parent's top, bottom, left or right <see cref="Anchor"/>.</summary>
        public SceneObject Along(Vector2 side, float thickness) => element.Rectangle(rect =>
        {
            Vector2 length = side.X == Anchor.Center.X ? Vector2.UnitX : Vector2.UnitY;
            rect.IgnoreLayout = true;
            rect.Pivot = side;
            rect.Span(side - length / 2, side + length / 2);
            rect.SizeOffset = (Vector2.One - length) * thickness;
        });

        public SceneObject Padding(Insets padding) => element.Arranging<Layout>(layout => layout.Padding = padding);

        public SceneObject Gap(float gap) => element.Get<GridLayout>() is null
            ? element.Arranging<LineLayout>(line => line.Gap = gap)
            : element.Arranging<GridLayout>(grid => grid.Gap = new(gap));

        /// <summary>Where its children sit across the row or column, or within the stack.</summary>
        public SceneObject Aligned(Align align) => element.Get<StackLayout>() is null
            ? element.Arranging<LineLayout>(line => line.Align = align)
            : element.Arranging<StackLayout>(stack => stack.Align = align);

        /// <summary>Where its children gather along the row or column, or across the grid.</summary>
        public SceneObject Justified(Align align) => element.Get<GridLayout>() is null
            ? element.Arranging<LineLayout>(line => line.Justify = align)
            : element.Arranging<GridLayout>(grid => grid.Justify = align);

        public SceneObject CellSize(float width, float height) =>
            element.Arranging<GridLayout>(grid => grid.CellSize = new(width, height));

        SceneObject Rectangle(Action<UiRect> change)
        {
            change(element.Rect);
            return element;
        }

        SceneObject Arranging<T>(Action<T> change)
            where T : Layout
        {
            change(element.Require<T>());
            return element;
        }
    }
}

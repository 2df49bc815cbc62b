namespace Zuvan.Engine;

/// <summary>How an image shows a part of itself: growing towards a side, or sweeping round its middle.</summary>
public enum ImageFill
{
    Rightward,
    Leftward,
    Upward,
    Downward,
    Clockwise,
    Anticlockwise,
}

/// <summary>Colours that multiply an image, from top to bottom or from left to right.</summary>
public readonly record struct ImageGradient(Color From, Color To, bool Horizontal = false);

/// <summary>Shows a sprite or a texture in its element's rectangle; with neither, a plain box of its colour.</summary>
public sealed class Image : Visual
{
    public Sprite? Sprite { get; set => SetShape(ref field, value); }

    /// <summary>
    /// Shown instead of the sprite, and read anew in every frame: for a camera's picture, or one that is painted on.
    /// </summary>
    public Texture? Texture { get; set => SetLook(ref field, value); }

    /// <summary>The part of the texture that is shown, in texture coordinates.</summary>
    public Rect TextureArea { get; set => SetLook(ref field, value); } = new(0, 0, 1, 1);

    /// <summary>Keeps the picture's shape, in the middle of the rectangle.</summary>
    public bool KeepsAspect { get; set => SetLook(ref field, value); }

    /// <summary>Draws nothing rather than a box while there is no picture, as an empty slot's icon should.</summary>
    public bool HidesWhenEmpty { get; set => SetLook(ref field, value); }

    public bool Greyed { get; set => SetLook(ref field, value); }

    public ImageGradient? Gradient { get; set => SetLook(ref field, value); }

    public ImageFill Fill { get; set => SetLook(ref field, value); }

    /// <summary>How much is shown, from 0 to 1. The result of dividing nothing by nothing counts as 0.</summary>
    public float FillAmount { get; set => SetLook(ref field, float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1)); } = 1;

    /// <summary>Where a sweep starts, in degrees clockwise from the top.</summary>
    public float FillStart { get; set => SetLook(ref field, value); }

    /// <summary>A sliced sprite asks for its borders only, since it is made to be stretched.</summary>
    Vector2 NaturalSize => Sprite is null ? default : Sprite.Border == default ? Sprite.Size : Sprite.Border.Size;

    public override float PreferredWidth() => NaturalSize.X;

    public override float PreferredHeight(float atWidth) => NaturalSize.Y;

    private protected override void Paint(Painter painter)
    {
        Vector2? shape = Texture.OrNone?.Size * TextureArea.Size ?? Sprite.OrNone?.Size;
        if (FillAmount <= 0 || Rect.Bounds.IsEmpty || (shape is null && HidesWhenEmpty))
            return;
        Rect box = painter.ToPixels(KeepsAspect && shape is { } size ? Painter.Fitted(size, Rect.Bounds) : Rect.Bounds);
        ChooseColors(painter, box, hasPicture: shape is not null);
        if (FillAmount >= 1)
            PaintPicture(painter, box);
        else if (Fill is ImageFill.Clockwise or ImageFill.Anticlockwise)
            PaintSweep(painter, box);
        else
            PaintBar(painter, box);
    }

    void ChooseColors(Painter painter, Rect box, bool hasPicture)
    {
        Color color = Greyed && !hasPicture ? Grey(Color) : Color;
        if (Gradient is var (from, to, horizontal))
            painter.SetGradient(color * from, color * to, new(box.X, box.Max.Y), horizontal ? box.Max : box.Min);
        else
            painter.SetColor(color);

        static Color Grey(Color c) => Color.White.Shaded(Vector4.Dot(c.Vector, new(Painter.Luminance, 0))).WithAlpha(c.A);
    }

    void PaintPicture(Painter painter, Rect box)
    {
        if (Texture.Alive)
            painter.Quad(box, new(Texture, Greyed: Greyed), TextureArea);
        else if (Sprite.Alive)
            painter.Sprite(box, Sprite, Greyed);
        else
            painter.Box(box);
    }

    void PaintBar(Painter painter, Rect box)
    {
        Vector2 direction = Fill switch
        {
            ImageFill.Rightward => Vector2.UnitX,
            ImageFill.Leftward => -Vector2.UnitX,
            ImageFill.Upward => Vector2.UnitY,
            _ => -Vector2.UnitY,
        };
        var edge = new HalfPlane(box.Center + direction * box.Size * (FillAmount - 0.5f), -direction);
        painter.Cuts = (edge, edge);
        PaintPicture(painter, box);
    }

    // Two straight cuts can leave half a turn at most, so a wider sweep is painted in two parts.
    void PaintSweep(Painter painter, Rect box)
    {
        float first = FillStart / 360 - (Fill == ImageFill.Clockwise ? 0 : FillAmount);
        int parts = FillAmount < 0.5f ? 1 : 2;
        for (int part = 0; part < parts; part++)
        {
            Vector2 from = Hand(first + FillAmount * part / parts), to = Hand(first + FillAmount * (part + 1) / parts);
            painter.Cuts = (new(box.Center, new(from.Y, -from.X)), new(box.Center, new(-to.Y, to.X)));
            PaintPicture(painter, box);
        }

        Vector2 Hand(float turns) => new Vector2(float.SinPi(2 * turns), float.CosPi(2 * turns)) * box.Size;
    }
}

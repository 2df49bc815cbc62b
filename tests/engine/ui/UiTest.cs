namespace Zuvan.Engine.Tests;

/// <summary>A game with a canvas on which a unit is a pixel.</summary>
public abstract class UiTest : GameTest
{
    protected UiTest()
    {
        Root = Spawn<Canvas>().Owner;
        Player = new(() => Host) { Patience = 1 };
    }

    protected SceneObject Root { get; }

    protected PlayerDriver Player { get; }

    /// <summary>An element that is drawn and catches the pointer, placed from its parent's bottom left corner.</summary>
    protected SceneObject Box(
        string name, float x = 0, float y = 0, float width = 100, float height = 100, SceneObject? parent = null)
    {
        SceneObject box = SceneObject.Create(name, parent ?? Root).With<Block>();
        box.Rect.Size = new(width, height);
        box.Rect.Pin(Anchor.BottomLeft, new(x, y));
        return box;
    }

    /// <summary>Wants a width, and covers the same area when it gets less, as wrapping text does.</summary>
    protected sealed class Block : Visual
    {
        public Vector2 Wanted { get; set => SetShape(ref field, value); }

        public override float PreferredWidth() => Wanted.X;

        public override float PreferredHeight(float atWidth) => Wanted.Y * MathF.Max(Wanted.X / MathF.Max(atWidth, 1), 1);
    }
}

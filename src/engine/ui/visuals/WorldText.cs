using System.Diagnostics.CodeAnalysis;

namespace Zuvan.Engine;

/// <summary>
/// Rich text that stands in the world, unwrapped. Changing its size does not shape it again, so a name plate may do that in
/// every frame.
/// </summary>
public sealed class WorldText : Staged<WorldText>
{
    /// <summary>The height of an em at a font size of 1.</summary>
    public const float MetresPerSize = 0.1f;

    // The text is shaped at this size whatever its own, and size tags count against it.
    internal const float ShapedSize = 32;

    // While it fades out it lies across another text, so that is the quicker.
    const float FadeInSeconds = 0.25f, FadeOutSeconds = 0.08f;

    const float ShiftPerSecond = 400;

    /// <summary>What those that give way, and what stands on the screen, took of the main camera's last picture.</summary>
    static readonly GameLocal<List<Rect>> rooms = new(() => []);

    [Transient]
    TextBlock? block;

    [Transient]
    float? fadedAt;

    [Transient]
    UiMesh? mesh;

    [Transient]
    (string Text, TextStyle Style, TextAlign Align, TextPaint Paint, float Em, bool OnPixelGrid, int AtlasGeneration) painted;

    TextStyle style = new(ShapedSize, FontWeight.SemiBold);

    [AllowNull]
    public string Text { get; set => field = value ?? ""; } = "";

    public float FontSize { get; set; } = 2;

    /// <summary>However far away, an em is no smaller than this many pixels; more on a screen over 720 high.</summary>
    public float SmallestOnScreen { get; set; }

    /// <summary>However near, an em is no larger than this many pixels of a screen 720 high.</summary>
    public float LargestOnScreen { get; set; } = float.PositiveInfinity;

    /// <summary>
    /// Fades out while a nearer text of its kind, what stands on the screen, or the screen's edge covers a part of it, or what it
    /// names is below the screen. Only for a text that faces the camera.
    /// </summary>
    public bool GivesWay { get; set; }

    /// <summary>
    /// With layers, the text shows whole or not at all: it is drawn over the scene, and fades out while something solid on
    /// them stands between it and the camera. Only for a text that faces the camera.
    /// </summary>
    public LayerMask? HiddenBy { get; set; }

    /// <summary>What it names. From wherever that is seen, a text that <see cref="GivesWay"/> stands over it.</summary>
    public Collider? Bearer { get; set; }

    /// <summary>As a <see cref="Renderer.Presence"/>, for a text on something that comes and goes.</summary>
    [field: Transient]
    public float Presence { get; set; } = 1;

    /// <summary>A text that this one belongs to: the two take their room together, and fade together.</summary>
    public WorldText? Leader
    {
        get;
        set
        {
            field?.Follower = null;
            field = value;
            field?.Follower = this;
        }
    }

    /// <summary>When false, the text turns with its object like a sign, and is read looking along its +Z.</summary>
    public bool FacesCamera { get; set; } = true;

    public FontWeight Weight { get => style.BaseWeight; set => style = style with { BaseWeight = value }; }

    public Color Color { get; set; } = Color.White;

    /// <summary>Which point of the text sits on the object: with Bottom, more lines grow upwards.</summary>
    public TextAlign Align { get; set; } = TextAlign.Center;

    /// <summary>Raises the text by so many ems, which keeps it clear of another text under it at any distance.</summary>
    public float Lift { get; set; }

    /// <summary>In ems.</summary>
    public float OutlineWidth { get; set; } = 0.1f;

    public Color OutlineColor { get; set; } = Color.Black.WithAlpha(0.85f);

    /// <summary>With none, sprite tags use <see cref="SpriteSheet.Default"/>.</summary>
    public SpriteSheet? Sprites { get; set; }

    public string PlainText => RichText.Strip(Text);

    /// <summary>In pixels, from its own place to where it covers neither its bearer nor the figure that is followed.</summary>
    [field: Transient]
    public Vector2 Shift { get; private set; }

    /// <summary>Whether one that gives way, or what stands on the screen, is there. For labels that follow the world.</summary>
    public static bool IsAt(Rect room)
    {
        foreach (Rect taken in rooms.Value)
        {
            if (taken.Overlaps(room))
                return true;
        }

        return false;
    }

    internal WorldText? Follower { get; private set; }

    internal bool IsShown => IsRunning && Text.Length > 0 && Color.A > 0;

    internal bool Fades => GivesWay || HiddenBy is not null;

    internal Vector2 SizeInEms => Shaped.Size / ShapedSize;

    /// <summary>What the last mesh covers, in its pixels. Blank lines do not count.</summary>
    internal Rect Ink { get; private set; }

    /// <summary>From 1 down to 0, when it has given way.</summary>
    [field: Transient]
    internal float Shown { get; private set; }

    TextBlock Shaped
    {
        get
        {
            (block ??= new()).SetText(Text, style, rich: true);
            block.Arrange();
            return block;
        }
    }

    internal static void NoteRooms(List<Rect> taken)
    {
        rooms.Value.Clear();
        rooms.Value.AddRange(taken);
    }

    /// <summary>Glides there, or is there at once while it does not show. To be called before <see cref="Fade"/>.</summary>
    internal void ShiftTo(Vector2 pixels) => Shift = Shown > 0 && fadedAt is { } before
        ? Shift.WithZ().MovedTowards(pixels.WithZ(), ShiftPerSecond * (Clock.Real - before)).XY
        : pixels;

    internal void Fade(bool isCovered)
    {
        float step = (Clock.Real - fadedAt) / (isCovered ? FadeOutSeconds : FadeInSeconds) ?? 1;
        Shown = Maths.Clamp01(Shown + (isCovered ? -step : step));
        fadedAt = Clock.Real;
    }

    /// <summary>The quads at so many pixels to the em, around the origin.</summary>
    internal UiMesh MeshFor(float em, bool onPixelGrid, Painter painter)
    {
        var paint = new TextPaint(Color, Align.Shares.X, OutlineColor, OutlineWidth * ShapedSize, Sprites);
        var wanted = (Text, style, Align, paint, em, onPixelGrid, painter.Atlas.Generation);
        if (mesh is null || painted != wanted)
        {
            painted = wanted;
            var toPixels = Matrix3x2.CreateScale(em / ShapedSize);
            painter.Begin(mesh ??= new(), new(toPixels, CanvasItem.Unclipped, Color.White, onPixelGrid));
            mesh.Clear();
            painter.Text(Shaped, Shaped.Size * Align.Shares * new Vector2(-1, 1), paint);
            Ink = mesh.Extent();
        }

        return mesh;
    }
}

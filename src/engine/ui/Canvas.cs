using System.Runtime.InteropServices;

namespace Zuvan.Engine;

/// <summary>
/// The root of a tree of UI elements. On the screen it covers the window, and its elements' world positions are pixels; in
/// the world it is a rectangle like any other object. Nested in another canvas, it hides or reorders its part of the tree.
/// </summary>
public sealed partial class Canvas : UiComponent
{
    static readonly GameLocal<List<Canvas>> roots = new(StartSystem);

    public bool InWorld { get; set => SetLook(ref field, value); }

    /// <summary>
    /// With layers, a canvas in the world shows whole or not at all: it is drawn over the scene, unless something solid on them
    /// stands between it and the camera.
    /// </summary>
    public LayerMask? HiddenBy { get; set; }

    /// <summary>
    /// What it shows moves with things in the world. Names there give way to all else that stands on the screen, but not to that.
    /// </summary>
    public bool FollowsWorld { get; set => SetLook(ref field, value); }

    /// <summary>A screen canvas is scaled so that this much always fits. With none, a unit is one of the desktop's.</summary>
    public Vector2? DesignSize { get; set; } = new(1280, 720);

    /// <summary>
    /// Pixels. While a screen canvas is scaled down, smaller text is enlarged to this, as far as its box allows.
    /// </summary>
    public float SmallestText { get; set; }

    /// <summary>Higher is drawn later. A nested canvas with an order also escapes the clipping around it.</summary>
    public int? Order
    {
        get;
        set
        {
            if (SetLook(ref field, value) && IsRunning)
                Register();
        }
    }

    /// <summary>The running root canvases, from back to front.</summary>
    public static ReadOnlySpan<Canvas> Roots => CollectionsMarshal.AsSpan(roots.Value);

    /// <summary>Pixels to a unit on a screen canvas; 1 in the world.</summary>
    public float Scale => RootAbove(Owner) is { InWorld: false } root ? root.Owner.LocalScale.X : 1;

    /// <summary>
    /// Goes up whenever anything that can be seen or hit changes. Moving a world canvas as a whole is no change.
    /// </summary>
    [field: Transient]
    public int Revision { get; private set; }

    [field: Transient]
    public bool IsRoot { get; private set; }

    /// <summary><see cref="SmallestText"/> in the canvas's units; 0 unless it is scaled down.</summary>
    [field: Transient]
    internal float LegibleSize { get; private set; }

    internal bool IsWorldRoot => IsRoot && InWorld;

    /// <summary>
    /// Does now what the end of the frame would: fits the canvases to the screen and lays out what has changed.
    /// </summary>
    public static void LayOutAll()
    {
        List<Canvas> all = roots.Value;
        for (int i = 0; i < all.Count; i++)
        {
            all[i].FitScreen();
            using var pass = LayoutPass.Begin();
            all[i].Rect.LayOut(evenIfConcealed: false);
        }
    }

    internal static Canvas? RootAbove(SceneObject? element) =>
        element is null ? null : RootAbove(element.Parent) ?? element.Get<Canvas>();

    internal void NoteChange() => Revision++;

    protected override void OnCreate() => Rect.OwnCanvas = this;

    protected override void OnEnable() => Register();

    protected override void OnDisable() => Register();

    protected override void OnAncestryChanged() => Register();

    protected override void OnDestroy()
    {
        Rect.OwnCanvas = null;
        Rect.InvalidateLayout();
    }

    static List<Canvas> StartSystem()
    {
        Game.Current.Schedule(FramePhase.Interface, UiEvents.Dispatch);
        Game.Current.Schedule(FramePhase.Layout, LayOutAll);
        return [];
    }

    void Register()
    {
        List<Canvas> all = roots.Value;
        all.Remove(this);
        IsRoot = RootAbove(Owner.Parent) is null;
        if (IsRoot && IsRunning)
        {
            all.Insert(all.FindLastIndex(other => (other.Order ?? 0) <= (Order ?? 0)) + 1, this);
            FitScreen();
        }

        NoteChange();
        Rect.InvalidateLayout();
    }

    void FitScreen()
    {
        if (InWorld || Screen.Width <= 0 || Screen.Height <= 0)
            return;
        Vector2 screen = Screen.Size;
        float scale = DesignSize is { } design ? MathF.Min(screen.X / design.X, screen.Y / design.Y) : Screen.Density;
        Owner.LocalScale = new(scale);
        Rect.Resize(screen / scale);
        Owner.Position = (screen * Rect.Pivot).WithZ();
        KeepTextLegible(scale < 1 ? SmallestText / scale : 0);

        // It stays upright under a parent that turns, such as a camera.
        if (Owner.Parent is not null)
            Owner.Rotation = Quaternion.Identity;
    }

    void KeepTextLegible(float size)
    {
        if (size == LegibleSize)
            return;
        LegibleSize = size;
        Owner.GetAllInChildren<Label>().ForEach(static label => label.FollowCanvas());
    }
}

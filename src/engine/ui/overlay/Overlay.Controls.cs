namespace Zuvan.Engine;

// Each control is backed by an ordinary element, so it takes the pointer and the keyboard as those of any window do.
public static partial class Overlay
{
    /// <summary>The order of a window of depth 0: over the game's own, and under its tooltips.</summary>
    const int FrontOrder = 900;

    static readonly GameLocal<Desk> desk = new(StartDesk);

    static OverlaySkin Skin => desk.Value.Skin ?? throw new InvalidOperationException("A control must be inside a window.");

    /// <summary>
    /// A panel for this frame. The controls that are asked for until it is disposed stand in it, from top to bottom. Ask in an
    /// update. The name tells it from other windows, and one of a lower depth is in front.
    /// </summary>
    public static Scope Window(string name, Rect area, OverlaySkin skin, int depth = 0, bool framed = true)
    {
        Desk now = desk.Value;
        if (now.Windows.GetValueOrDefault(name) is not { Element.Alive: true } window)
        {
            SceneObject canvas = new SceneObject("Overlay").With<UiRect>().With<Canvas>(made => made.DesignSize = null).Spawn();
            now.Windows[name] = window = new(framed ? skin.Window : skin.Row, canvas);
            window.Element.Name = name;
        }
        window.Element.Root.Require<Canvas>().Order = FrontOrder - depth;
        window.Element.Rect.Pin(Anchor.TopLeft, new(area.X, -area.Y));
        window.Element.Rect.Size = area.Size;
        now.Asked.Add(name);
        now.Skin = skin;
        return new(window);
    }

    /// <summary>Until it is disposed, controls stand from left to right.</summary>
    public static Scope Row() => new(Next(Skin.Row));

    /// <summary>Takes the spare room of its window. The position is 0 at the top and 1 at the end.</summary>
    public static Scope ScrollView(ref float position)
    {
        OverlayNode node = Next(Skin.ScrollView);
        ScrollView view = node.Part<ScrollView>()!;
        ScrollMemory memory = node.Element.GetOrAdd<ScrollMemory>();
        if (position != memory.Reported)
            view.Position = 1 - position;
        position = memory.Reported = 1 - view.Position;
        return new(node);
    }

    public static void Title(string text) => Widened(Next(Skin.Title)).Captioned(text);

    public static void Label(string text) => Widened(Next(Skin.Label)).Captioned(text);

    /// <summary>A gap of that height; with none, all the spare room.</summary>
    public static void Space(float? height = null)
    {
        UiRect gap = Next(Skin.Space).Element.Rect;
        gap.Height = height ?? 0;
        gap.Grow = height is null ? 1 : 0;
    }

    /// <summary>True in the frame of a click. In a row, a narrow one is only as wide as its text.</summary>
    public static bool Button(string text, bool narrow = false)
    {
        OverlayNode button = Widened(Next(Skin.Button), !narrow);
        // A list may have shifted since the player saw it.
        bool clicked = button.TakeUse() && button.Element.Name == text;
        button.Captioned(text);
        return clicked;
    }

    /// <summary>Gives the text back, or what has been typed over it. While it has the keyboard, it keeps showing that.</summary>
    public static string TextField(string caption, string text)
    {
        OverlayNode node = Next(Skin.TextField).Captioned(caption);
        InputField field = node.Part<InputField>()!;
        if (node.TakeUse())
            return field.Text;
        if (!field.IsFocused)
            field.SetTextSilently(text);
        return text;
    }

    public static bool Toggle(string caption, bool on) => ValueOf(Next(Skin.Toggle).Captioned(caption), on);

    /// <summary>Gives the value back as it is, even from outside the range, unless the player has moved the slider.</summary>
    public static float Slider(string caption, float value, float min, float max)
    {
        OverlayNode node = Next(Skin.Slider).Captioned(caption);
        Slider slider = node.Part<Slider>()!;
        if (slider.Min != min || slider.Max != max)
        {
            slider.Max = max;
            slider.Min = min;
            node.TakeUse();
        }
        return ValueOf(node, value);
    }

    static T ValueOf<T>(OverlayNode node, T value)
        where T : struct, IEquatable<T>
    {
        ValueControl<T> control = node.Part<ValueControl<T>>()!;
        if (node.TakeUse())
            return control.Value;
        control.SetSilently(value);
        return value;
    }

    static OverlayNode Next(SceneObject kind) => desk.Value.Open.Peek().NextChild(kind);

    /// <summary>In a row, it takes a share of the spare width.</summary>
    static OverlayNode Widened(OverlayNode node, bool grows = true)
    {
        node.Element.Rect.Grow = grows && node.Element.Parent!.Get<RowLayout>() is not null ? 1 : 0;
        return node;
    }

    static Desk StartDesk()
    {
        var started = new Desk();
        Game.Current.Schedule(FramePhase.Effects, started.DropForgottenWindows);
        return started;
    }

    /// <summary>A container that is being filled.</summary>
    public readonly struct Scope : IDisposable
    {
        internal Scope(OverlayNode container) => desk.Value.Open.Push(container);

        public void Dispose()
        {
            Desk now = desk.Value;
            now.Open.Pop().End();
            if (now.Open.Count == 0)
                now.Skin = null;
        }
    }

    sealed class ScrollMemory : Component
    {
        public float Reported { get; set; }
    }

    sealed class Desk
    {
        public Dictionary<string, OverlayNode> Windows { get; } = [];

        public HashSet<string> Asked { get; } = [];

        public Stack<OverlayNode> Open { get; } = [];

        public OverlaySkin? Skin { get; set; }

        public void DropForgottenWindows()
        {
            foreach ((string name, OverlayNode window) in Windows)
            {
                if (Asked.Contains(name))
                    continue;
                window.Element.OrNone?.Root.DestroyNow();
                Windows.Remove(name);
            }
            Asked.Clear();
        }
    }
}

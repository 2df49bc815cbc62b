namespace Zuvan.Engine;

/// <summary>Hands each frame's input to the UI, and knows what is under the pointer and what has the keyboard.</summary>
public static class UiEvents
{
    /// <summary>How far a press must move to become a drag, in the desktop's units.</summary>
    public const float DragThreshold = 6;

    /// <summary>
    /// A press this soon after a change is still meant for what was there before, and this soon after another one it is the second of a
    /// double-click.
    /// </summary>
    public const float ReactionSeconds = 0.35f;

    /// <summary>A hand that rests longer than this between two clicks has looked.</summary>
    public const float LongestPause = 0.6f;

    static readonly GameLocal<State> state = new(() => new());

    /// <summary>The topmost element under the mouse or the first finger.</summary>
    public static SceneObject? Hovered => TopAt(Input.Pointer);

    /// <summary>
    /// Holds for the whole frame of a click on the UI, also when that click has closed what it hit, and during a press that was still
    /// meant for that.
    /// </summary>
    public static bool IsPointerOverUi => state.Value.TookButton || Hovered is not null;

    /// <summary>The player has clicked just now, and may be on the way to the next thing in view.</summary>
    public static bool IsHandAtWork => state.Value.Pointers.Exists(static pointer => pointer.Hand.IsAtWork);

    /// <summary>The object that has the keyboard.</summary>
    public static SceneObject? Selected => state.Value.Selected is { ActiveInHierarchy: true } selected ? selected : null;

    /// <summary>The key's last press went to the object that had the keyboard then.</summary>
    public static bool WasTyped(Key key) => state.Value.TypedKeys.Contains(key);

    /// <summary>Far enough apart for a press to have become a drag, and for a click not to go on with the last one.</summary>
    public static bool IsDragged(Vector2 from, Vector2 to) => Vector2.Distance(from, to) > DragThreshold * Screen.Density;

    /// <summary>Gives an object the keyboard, or takes it from all.</summary>
    public static void Select(SceneObject? target)
    {
        State now = state.Value;
        SceneObject? previous = now.Selected;
        if (previous == target)
            return;
        now.Selected = target;
        Handlers.Call<ISelectable, bool>(previous, true, static (handler, _) => handler.OnDeselected());
        if (now.Selected == target)
            Handlers.Call<ISelectable, bool>(target, true, static (handler, _) => handler.OnSelected());
    }

    public static SceneObject? TopAt(Vector2 screenPoint) => UiCaster.Cast(screenPoint, null);

    /// <summary>Every element at a point of the screen, topmost first.</summary>
    public static List<SceneObject> AllAt(Vector2 screenPoint)
    {
        List<SceneObject> hits = [];
        UiCaster.Cast(screenPoint, hits);
        return hits;
    }

    /// <summary>Whether a click there would be lost, because what it hits has only just come there.</summary>
    public static bool LosesPress(SceneObject element, Vector2 point) =>
        state.Value.Mouse.Hand.Loses(new() { Over = element, Position = point });

    /// <summary>What the player does now may bring something under the pointer, and the next press is meant for that.</summary>
    internal static void ExpectChange() => state.Value.Pointers.ForEach(static pointer => pointer.Hand.ExpectChange());

    internal static void Dispatch()
    {
        State now = state.Value;
        now.TookButton = now.HoldsLostPress;
        if (now.Selected is { ActiveInHierarchy: false })
            Select(null);
        foreach (InputEvent happened in Input.Events)
        {
            if (happened.Kind == InputKind.Scroll || (happened.Kind == InputKind.Press && !happened.Key.IsMouseButton))
                ExpectChange();
            if (happened.Kind == InputKind.Touch)
                DispatchTouch(now, happened);
            else if (happened.Kind is InputKind.PointerMove or InputKind.Scroll || happened.Key.IsMouseButton)
                DispatchMouse(now, happened);
            else if (happened.Kind is InputKind.Press or InputKind.Repeat or InputKind.Text)
                DispatchKey(now, happened);
            now.TookButton |= now.HoldsLostPress;
        }

        if (now.MouseIsInUse)
            now.Mouse.Aim(Input.Pointer, Input.Modifiers);
    }

    static void DispatchKey(State now, InputEvent happened)
    {
        SceneObject? selected = Selected;
        if (happened.Kind == InputKind.Press && selected is null)
            now.TypedKeys.Remove(happened.Key);
        else if (happened.Kind == InputKind.Press)
            now.TypedKeys.Add(happened.Key);
        Handlers.Call<ISelectable, InputEvent>(selected, happened, static (handler, typed) => handler.OnKeyboard(typed));
    }

    static void DispatchMouse(State now, InputEvent happened)
    {
        now.MouseIsInUse = !happened.FromTouch;
        if (happened.FromTouch)
        {
            now.Mouse.Hover(null);
            return;
        }

        now.Mouse.MoveTo(happened.Position, happened.Modifiers);
        Gesture? button = happened.Key is >= Key.Mouse0 and <= Key.Mouse2 ? now.Mouse.Buttons[happened.Key - Key.Mouse0] : null;
        now.TookButton |= button?.Pointer.Over is not null;
        if (happened.Kind == InputKind.Scroll)
            now.Mouse.Scroll(happened.Delta);
        else if (happened.Kind == InputKind.Press)
            button?.Press();
        else if (happened.Kind == InputKind.Release)
            button?.Release(cancelled: !Input.HasFocus);
    }

    static void DispatchTouch(State now, InputEvent happened)
    {
        if (!now.Fingers.TryGetValue(happened.Finger, out UiPointer? finger))
            now.Pointers.Add(now.Fingers[happened.Finger] = finger = new());
        finger.MoveTo(happened.Position, happened.Modifiers);
        if (happened.Phase == TouchPhase.Began)
        {
            finger.Buttons[0].Press();
        }
        else if (happened.Phase is TouchPhase.Ended or TouchPhase.Cancelled)
        {
            finger.Buttons[0].Release(cancelled: happened.Phase == TouchPhase.Cancelled);
            finger.Hover(null);
        }
    }

    sealed class State
    {
        /// <summary>The mouse, and then each finger.</summary>
        public List<UiPointer> Pointers { get; } = [new()];
        public Dictionary<int, UiPointer> Fingers { get; } = [];
        public UiPointer Mouse => Pointers[0];
        public SceneObject? Selected { get; set; }
        public HashSet<Key> TypedKeys { get; } = [];
        public bool MouseIsInUse { get; set; }

        /// <summary>In this frame a mouse button went down or up over the UI, or was down for a press that is lost.</summary>
        public bool TookButton { get; set; }

        public bool HoldsLostPress => Pointers.Exists(static pointer => pointer.HoldsLostPress);
    }
}

/*
 * Drains queued events into the state one frame reads: held keys, keys that went down or up,
 * pointer travel, scroll and touches. BeginFrame first clears what lasts a single frame, then
 * applies events in order until the queue is empty or WouldHideAnEdge objects to the next one;
 * that event and those behind it stay queued for a later frame. Raw presses and focus changes are
 * announced only after that, so whoever listens sees the state with the frame's events already in
 * it.
 */
namespace Zuvan.Engine;

/// <summary>Turns queued events into one frame's keys, pointer and touches.</summary>
sealed class InputState
{
    readonly ClickWatch click = new();

    public HashSet<Key> Down { get; } = [];
    public HashSet<Key> Pressed { get; } = [];
    public HashSet<Key> Released { get; } = [];
    public HashSet<Key> Clicks { get; } = [];
    public List<InputEvent> Events { get; } = [];
    public List<Touch> Touches { get; } = [];
    public Dictionary<string, Func<float>> Axes { get; } = [];
    public Signal<InputEvent> RawPress { get; } = new();
    public Vector2 Pointer { get; private set; }
    public Vector2 PointerMotion { get; private set; }
    public Vector2 Scroll { get; private set; }
    public bool HasFocus { get; private set; } = true;
    /// <summary>
    /// True in the frame of a press and in that of a release. Pointer moves wait while it holds, so
    /// Pointer stays where the button changed.
    /// </summary>
    public bool AnyClicked => Clicked(Key.Mouse0) || Clicked(Key.Mouse1);

    public static Modifiers ModifiersIn(HashSet<Key> keys) =>
        (keys.Contains(Key.LeftShift) || keys.Contains(Key.RightShift) ? Modifiers.Shift : 0) |
        (keys.Contains(Key.LeftControl) || keys.Contains(Key.RightControl) ? Modifiers.Control : 0) |
        (keys.Contains(Key.LeftAlt) || keys.Contains(Key.RightAlt) ? Modifiers.Alt : 0) |
        (keys.Contains(Key.LeftCommand) || keys.Contains(Key.RightCommand) ? Modifiers.Command : 0);

    public void BeginFrame(InputQueue queue)
    {
        ForgetLastFrame();
        while (queue.Events.TryPeek(out InputEvent next) && !WouldHideAnEdge(next))
            Apply(queue.Events.Dequeue());

        foreach (InputEvent happened in Events)
        {
            if (happened.Kind == InputKind.Press)
                RawPress.RaiseGuarded(happened);
            else if (happened.Kind is InputKind.FocusGained or InputKind.FocusLost)
                Game.Current.World.Announce(static component => component.Run(Callback.Focus));
        }
    }

    void ForgetLastFrame()
    {
        // Down, Pointer and HasFocus are left alone, since they describe what still holds rather
        // than what happened.
        Pressed.Clear();
        Released.Clear();
        Clicks.Clear();
        Events.Clear();
        PointerMotion = Scroll = default;
        // A touch that is over has had its frame by now. The others rest with no Delta until a new
        // event for their finger arrives.
        Touches.RemoveAll(static touch => touch.IsOver);
        for (int i = 0; i < Touches.Count; i++)
            Touches[i] = Touches[i] with { Phase = TouchPhase.Resting, Delta = default };
    }

    // A frame can show one press of a key, one place for a click and one phase of a finger, and the rest waits a frame. The game
    // takes a key for its own unless a text field has the keyboard. So what may open or leave one gets no key into its frame: what
    // follows Return or Escape waits too, and so does a click after a key.
    bool WouldHideAnEdge(InputEvent next) => next.Kind switch
    {
        InputKind.Press or InputKind.Text when
            Pressed.Contains(Key.Return) || Pressed.Contains(Key.KeypadEnter) || Pressed.Contains(Key.Escape) => true,
        InputKind.Press when next.Key.IsMouseButton && Pressed.Any(static key => !key.IsMouseButton) => true,
        InputKind.Press => Pressed.Contains(next.Key) || Released.Contains(next.Key),
        InputKind.PointerMove => AnyClicked,
        InputKind.Touch =>
            IndexOfFinger(next.Finger) is var i and >= 0 && (Touches[i].IsOver || Touches[i].Phase == TouchPhase.Began),
        _ => false,
    };

    bool Clicked(Key button) => Pressed.Contains(button) || Released.Contains(button);

    void Apply(InputEvent happened)
    {
        switch (happened.Kind)
        {
            case InputKind.Press:
                // A press of a key that is already held returns here, so it reaches neither
                // Pressed nor Events and raises no RawPress.
                if (happened.Key == Key.None || !Down.Add(happened.Key))
                    return;
                Pressed.Add(happened.Key);
                if (happened.Key.IsMouseButton)
                    click.NotePress(happened.Key);
                break;
            case InputKind.Release:
                // A release counts only for a held key. After a loss of focus has let go of
                // everything, the real release that may follow finds nothing in Down and is
                // dropped.
                if (!Down.Remove(happened.Key))
                    return;
                Released.Add(happened.Key);
                if (HasFocus && click.IsClick(happened.Key))
                    Clicks.Add(happened.Key);
                break;
            case InputKind.PointerMove:
                Pointer = happened.Position;
                // One frame may take in several moves, so motion adds up while Pointer keeps the
                // last position.
                PointerMotion += happened.Delta;
                click.NoteMotion(happened.Delta);
                break;
            case InputKind.Scroll:
                Scroll += happened.Delta;
                break;
            case InputKind.Touch:
                ApplyTouch(happened);
                break;
            case InputKind.FocusGained:
                HasFocus = true;
                break;
            case InputKind.FocusLost:
                // This comes before the releases below, so that none of them passes for a click.
                HasFocus = false;
                // Works on a copy, as each release takes its key out of Down. These releases enter
                // Events ahead of the loss of focus itself.
                foreach (Key key in Down.ToArray())
                    Apply(new(InputKind.Release) { Key = key });
                break;
        }

        // Modifiers are read after the event took effect: pressing LeftShift carries Shift, and
        // releasing it does not unless RightShift is still down.
        Vector2 position = happened.Kind == InputKind.Touch ? happened.Position : Pointer;
        Events.Add(happened with { Modifiers = ModifiersIn(Down), Position = position });
    }

    void ApplyTouch(InputEvent happened)
    {
        int i = IndexOfFinger(happened.Finger);
        var touch = new Touch(happened.Finger, happened.Phase, happened.Position, default);
        // Delta sums the moves of one frame: a finger going from 10 to 13 and on to 17 has 3, then
        // 3 + 17 - 13 = 7. An unknown finger gets a touch only when it begins.
        if (i >= 0)
            Touches[i] = touch with { Delta = Touches[i].Delta + touch.Position - Touches[i].Position };
        else if (happened.Phase == TouchPhase.Began)
            Touches.Add(touch);
    }

    int IndexOfFinger(int finger)
    {
        for (int i = 0; i < Touches.Count; i++)
        {
            if (Touches[i].Finger == finger)
                return i;
        }

        return -1;
    }

    /// <summary>Lets go of the axes and listeners of destroyed components.</summary>
    public void Sweep()
    {
        RawPress.Sweep();
        // A Dictionary allows Remove while it is being enumerated, so this needs no copy of the
        // names.
        foreach ((string name, Func<float> read) in Axes)
        {
            if (!read.Alive)
                Axes.Remove(name);
        }
    }
}

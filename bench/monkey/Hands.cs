namespace Vorlesk.Bench;

/// <summary>Real pointer and key events, with the frames between them. Each gesture is one action in the journal.</summary>
sealed class Hands(HeadlessHost host, Journal journal)
{
    static bool IsOverQuit => UiEvents.Hovered is { } top && Eyes.Answerer(top)?.Name == "Quit";

    public void Click(Vector2 point, object what, Key button = Key.Mouse0, int times = 1)
    {
        journal.Did($"{button} x{times} on {what}");
        MoveTo(point);
        for (int i = 0; i < times && !IsOverQuit; i++)
            Tap([button]);
    }

    public void Click(Spot spot) => Click(spot.Point, spot);

    /// <param name="halfway">What else happens while the button is down.</param>
    public void Drag(Vector2 from, Vector2 to, string what, Key button = Key.Mouse0, Action? halfway = null)
    {
        journal.Did($"{button} drag {what}");
        MoveTo(from);
        if (IsOverQuit)
            return;
        host.Input.Press(button);
        Settle();
        MoveTo(from.LerpTo(to, 0.5f));
        halfway?.Invoke();
        MoveTo(to);
        host.Input.Release(button);
        Settle();
    }

    public void Scroll(Vector2 point, object what, int notches)
    {
        journal.Did($"scroll {notches} over {what}");
        host.Input.MovePointer(point);
        host.Input.Scroll(notches);
        Settle();
    }

    /// <summary>Several keys are a chord.</summary>
    public void Press(Key[] keys, float seconds = 0)
    {
        journal.Did($"press {string.Join('+', keys)}{(seconds > 0 ? $" for {seconds:0.0} s" : "")}");
        Tap(keys, seconds);
    }

    /// <summary>Replaces the text of the field that has the keyboard.</summary>
    public void Type(string text)
    {
        journal.Did($"type \"{text}\" into {UiEvents.Selected}");
        host.Input.Press(Key.LeftControl);
        host.Input.Tap(Key.A);
        host.Input.Release(Key.LeftControl);
        host.Input.Tap(Key.Backspace);
        if (text != "")
            host.Input.Type(text);
        Settle();
    }

    public void Wait(float seconds) => host.StepSeconds(seconds);

    public bool WaitUntil(Func<bool> condition, float seconds) => host.StepUntil(condition, seconds);

    void Tap(Key[] keys, float seconds = 0)
    {
        Array.ForEach(keys, host.Input.Press);
        Settle();
        Wait(seconds);
        Array.ForEach(keys, host.Input.Release);
        Settle();
    }

    void MoveTo(Vector2 point)
    {
        host.Input.MovePointer(point);
        Settle();
    }

    void Settle()
    {
        do
            host.Step();
        while (!host.Input.IsEmpty);
    }
}

namespace Vorlesk.Bench;

/// <summary>Real pointer and key events, with the frames between them. Each gesture is one action in the journal.</summary>
sealed class Hands(HeadlessHost host, Journal journal, float longestAnswer = 0)
{
    public static bool IsLoading => SceneLoaderUtils.GetLoader is { IsShowing: true };

    /// <summary>The longest time that the servers take to hear of something and to answer.</summary>
    public float LongestAnswer { get; } = longestAnswer;

    public void Click(Vector2 point, object what, Key button = Key.Mouse0, int times = 1)
    {
        journal.Did($"{button} x{times} on {what}");
        host.Input.MovePointer(point);

        // The world's objects must have felt the pointer before they take a click.
        if (UiEvents.TopAt(point) is null)
            Settle();
        for (int i = 0; i < times && !IsQuitAt(point); i++)
            Tap([button]);
    }

    /// <summary>A click on purpose, which comes once it can do something.</summary>
    public void Click(Spot spot)
    {
        WaitUntil(() => !UiEvents.LosesPress(spot.Element, spot.Point), seconds: 1);
        Click(spot.Point, spot);
    }

    /// <param name="halfway">What else happens while the button is down.</param>
    public void Drag(Vector2 from, Vector2 to, string what, Key button = Key.Mouse0, Action? halfway = null)
    {
        journal.Did($"{button} drag {what}");
        if (IsQuitAt(from))
            return;
        host.Input.MovePointer(from);
        host.Input.Press(button);
        Settle();
        host.Input.MovePointer(from.LerpTo(to, 0.5f));
        Settle();
        halfway?.Invoke();
        host.Input.MovePointer(to);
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

    /// <summary>In the longest frames that game time keeps up with.</summary>
    public bool WaitUntil(Func<bool> condition, float seconds)
    {
        float usual = host.FrameSeconds;
        host.FrameSeconds = 0.3f;
        bool holds = host.StepUntil(condition, seconds);
        host.FrameSeconds = usual;
        return holds;
    }

    /// <summary>The loading screen also comes up when the hero is moved far within a scene.</summary>
    public void WaitOutLoading()
    {
        Wait(0.3f);
        WaitUntil(() => IsLoading, LongestAnswer);
        WaitUntil(() => !IsLoading, seconds: 30);
    }

    static bool IsQuitAt(Vector2 point) => UiEvents.TopAt(point) is { } top && Eyes.Answerer(top)?.Name == "Quit";

    void Tap(Key[] keys, float seconds = 0)
    {
        Array.ForEach(keys, host.Input.Press);
        Settle();
        Wait(seconds);
        Array.ForEach(keys, host.Input.Release);
        Settle();
    }

    void Settle()
    {
        do
            host.Step();
        while (!host.Input.IsEmpty);
    }
}

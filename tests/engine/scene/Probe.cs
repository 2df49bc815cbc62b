namespace Zuvan.Engine.Tests;

/// <summary>Writes its callbacks to a trace as "name.callback", and can act inside them.</summary>
sealed class Probe : Component
{
    public Trace trace = null!;
    public Action<Probe, string>? during;

    public void Note(string callback)
    {
        trace.Add($"{Owner.Name}.{callback}");
        during?.Invoke(this, callback);
    }

    protected override void OnCreate() => Note("create");

    protected override void OnEnable() => Note("enable");

    protected override void OnStart() => Note("start");

    protected override void OnUpdate() => Note("update");

    protected override void OnLateUpdate() => Note("late");

    protected override void OnDisable() => Note("disable");

    protected override void OnDestroy() => Note("destroy");

    protected override void OnQuit() => Note("quit");

    protected override void OnFocus(bool focused) => Note(focused ? "focus" : "blur");
}

[Shared]
sealed class Trace
{
    readonly List<string> steps = [];

    public void Add(string step) => steps.Add(step);

    /// <summary>
    /// An inert object with a probe that does <paramref name="act"/> in the callback named <paramref name="on"/>.
    /// </summary>
    public SceneObject Probed(string name, string? on = null, Action<Probe>? act = null) =>
        new SceneObject(name).With<Probe>(probe =>
        {
            probe.trace = this;
            probe.during = (self, callback) => (callback == on ? act : null)?.Invoke(self);
        });

    /// <summary>Asserts what has happened since the last call.</summary>
    public void Was(string expected)
    {
        Assert.Equal(expected, string.Join(' ', steps));
        Clear();
    }

    public void Clear() => steps.Clear();
}

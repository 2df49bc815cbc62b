namespace Zuvan;

/// <summary>The menu bar's panel of further entries. Its button shows while one of them does, and has their dots.</summary>
public sealed class MoreMenu : Component
{
    public SceneObject button = null!;
    public Image dot = null!;

    /// <summary>Active while it is closed too, so that its dots go on counting.</summary>
    public CanvasGroup panel = null!;

    public readonly List<Group> groups = [];

    public static MoreMenu? Instance => Singleton<MoreMenu>.Instance;

    public bool IsOpen => panel.Alpha > 0;

    public void Toggle() => panel.SetVisible(!IsOpen);

    public void Close() => panel.SetVisible(false);

    protected override void OnCreate() => Singleton<MoreMenu>.Instance = this;

    protected override void OnUpdate()
    {
        bool anyEntry = false, anyDot = false;
        foreach (Group group in groups)
        {
            group.Column.Active = Array.Exists(group.Entries, static entry => entry.Active);
            anyEntry |= group.Column.Active;
            anyDot |= Array.Exists(group.Dots, static entry => entry is { dots: > 0, Owner.ActiveInHierarchy: true });
        }

        button.Active = anyEntry;
        dot.Enabled = anyDot;
        if (IsOpen && WasPressedElsewhere())
            Close();
    }

    // Late, so that whatever else hears the key in this frame finds the panel open, and leaves the press to it.
    protected override void OnLateUpdate()
    {
        if (IsOpen && Input.WasPressed(Key.Escape))
            Close();
    }

    protected override void OnDisable() => Close();

    bool WasPressedElsewhere() => (Input.WasPressed(Key.Mouse0) || Input.WasPressed(Key.Mouse1)) &&
        !(UiEvents.Hovered is { } hit && (hit.IsWithin(panel.Owner) || hit.IsWithin(button)));

    /// <summary>Entries under one heading, which goes when none of them shows.</summary>
    public sealed record Group(SceneObject Column, RedDotNotification[] Dots, SceneObject[] Entries);
}

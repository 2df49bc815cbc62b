namespace Zuvan.Engine;

public enum ControlState
{
    Normal,
    Hovered,
    Pressed,
    Disabled,
}

/// <summary>The tint of a visual in each state of its control.</summary>
public readonly record struct StateColors(Color Normal, Color Hovered, Color Pressed, Color Disabled)
{
    public Color this[ControlState state] => state switch
    {
        ControlState.Hovered => Hovered,
        ControlState.Pressed => Pressed,
        ControlState.Disabled => Disabled,
        _ => Normal,
    };
}

/// <summary>
/// Something that the player works with the pointer. One that is not interactable is greyed; one whose component is
/// disabled looks normal. Neither does anything.
/// </summary>
public abstract class Control : UiComponent, IHoverHandler, IPressHandler
{
    readonly List<(Visual Target, StateColors Colors)> tints = [];

    [Transient]
    bool hovered, pressed;

    public bool Interactable
    {
        get;
        set
        {
            field = value;
            RefreshState();
        }
    } = true;

    /// <summary>Interactable itself, and allowed to be by the groups around it.</summary>
    public bool IsInteractable => Interactable && (Owner is null || CanvasGroup.AllowsInteraction(Owner));

    public ControlState State =>
        !Enabled ? ControlState.Normal
        : !IsInteractable ? ControlState.Disabled
        : FixedLook ?? (IsHeld ? ControlState.Pressed : hovered ? ControlState.Hovered : ControlState.Normal);

    /// <summary>The look to keep whatever the pointer does, as the chosen one of several buttons may want to.</summary>
    public ControlState? FixedLook
    {
        get;
        set
        {
            field = value;
            RefreshState();
        }
    }

    /// <summary>The colour of the first visual that shows the control's state, at rest; white with none.</summary>
    public Color NormalColor => tints is [var (face, colors), ..] ? face.Color * colors.Normal : Color.White;

    /// <summary>For an arrow or a tick box, which is clicked on and on. Any other control takes a double-click for one click.</summary>
    public bool CountsEachClick { get; set; }

    /// <summary>
    /// What it does costs something or cannot be undone. So it takes no press of a hand that has just clicked there, be it on this or
    /// on something else, until that hand has looked.
    /// </summary>
    public bool IsFinal { get; set; }

    /// <summary>Whether to look pressed.</summary>
    protected virtual bool IsHeld => pressed;

    /// <summary>Makes a visual show the control's state, or changes the colours that it does so with.</summary>
    public void ShowStateOn(Visual target, StateColors colors)
    {
        tints.RemoveAll(tint => tint.Target == target);
        tints.Add((target, colors));
        RefreshState();
    }

    public virtual void OnPointerEnter(PointerEvent pointer) => SetFlag(ref hovered, true);

    public virtual void OnPointerExit(PointerEvent pointer) => SetFlag(ref hovered, false);

    public virtual void OnPointerDown(PointerEvent pointer) => SetFlag(ref pressed, pressed || pointer.IsLeft);

    public virtual void OnPointerUp(PointerEvent pointer) => SetFlag(ref pressed, pressed && !pointer.IsLeft);

    protected internal void RefreshState()
    {
        ControlState state = State;
        foreach (var (target, colors) in tints)
            target.Tint = colors[state];
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        RefreshState();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        hovered = pressed = false;
        RefreshState();
    }

    protected override void OnAncestryChanged() => RefreshState();

    void SetFlag(ref bool flag, bool value)
    {
        flag = value;
        RefreshState();
    }
}

namespace Zuvan.Engine;

/// <summary>A check box, a radio button or a tab.</summary>
public sealed class Toggle : ValueControl<bool>, IClickHandler
{
    /// <summary>Active exactly while the toggle is on.</summary>
    public SceneObject? Mark { get; set; }

    public ToggleGroup? Group
    {
        get;
        set
        {
            field?.Members.Remove(this);
            field = value;
            Join();
        }
    }

    public void OnClick(PointerEvent pointer)
    {
        if (pointer.IsLeft && IsInteractable && !(Value && Group is { AllowNone: false }))
            Value = !Value;
    }

    protected override void OnCreate() => Join();

    protected override void OnDestroy() => Group?.Members.Remove(this);

    protected override void ShowValue() => Mark?.Active = Value;

    protected override void BeforeAnnouncing(bool announce)
    {
        if (Value)
            Group?.SwitchOffAllBut(this, announce);
    }

    // A clone shares a group that lies outside its template, and has to make itself known there.
    void Join()
    {
        if (Group is { } group && !group.Members.Contains(this))
            group.Members.Add(this);
    }
}

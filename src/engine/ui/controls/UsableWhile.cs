namespace Zuvan.Engine;

/// <summary>Greys the control beside it for as long as a click would do nothing.</summary>
public sealed class UsableWhile : Component
{
    /// <summary>Asked in every frame, also while the window is closed, so it must cost next to nothing.</summary>
    public Func<bool> Condition = null!;

    protected override void OnUpdate()
    {
        Control control = Owner.Require<Control>();
        bool isUsable = Condition();
        if (control.Interactable != isUsable)
            control.Interactable = isUsable;
    }
}

namespace Zuvan;

/// <summary>
/// A window is shown and hidden through the canvas group of its object. Hidden, it stays active, keeps its state and
/// hears events.
/// </summary>
public abstract class ZuvanWindow : Component
{
    public UGUIPanelTitleBar? titleBar;

    public bool showing;

    /// <summary>The windows that cannot be used together with this one. Showing it closes them.</summary>
    public readonly List<ZuvanWindow> displaces = [];

    /// <summary>A window that this one is of no use without. Showing this one opens it too.</summary>
    public ZuvanWindow? companion;

    protected virtual WindowTraits Traits => WindowTraits.Usual;

    /// <summary>The binding that toggles the window, unless the player is typing.</summary>
    protected virtual ZuvanKeyDefinition? ToggleBinding => null;

    public virtual void Show()
    {
        displaces.FindAll(other => other.showing).ForEach(other => other.Hide());
        if (companion is { showing: false })
            companion.Show();
        SetShowing(true);
        OnShow();
    }

    public virtual void Hide()
    {
        SetShowing(false);
        OnHide();
    }

    public virtual void Toggle()
    {
        if (showing)
            Hide();
        else
            Show();
    }

    /// <summary>Fills the window, which is visible by now.</summary>
    protected virtual void OnShow()
    {
    }

    /// <summary>Cleans up, also when the window was not showing.</summary>
    protected virtual void OnHide()
    {
    }

    /// <summary>All that showing or hiding does, without the window's own filling or cleaning up.</summary>
    protected void SetShowing(bool shown, WindowTraits without = WindowTraits.None)
    {
        WindowTraits traits = Traits & ~without;
        if (traits.HasFlag(WindowTraits.Listed) && ZuvanSettings.Instance is { } settings)
        {
            if (shown)
                settings.OpenWindow(this);
            else
                settings.CloseWindow(this);
        }

        Owner.GetOrAdd<CanvasGroup>().SetVisible(shown);
        if (shown && traits.HasFlag(WindowTraits.ComesToFront))
            ZuvanUIUtility.BringToFront(Owner);
        showing = shown;
        if (traits.HasFlag(WindowTraits.LocksMovement))
            Dornwix.InputControllerExtension.Instance?.LockMove(shown);
        if (traits.HasFlag(WindowTraits.CoversActionBar))
            Dornwix.InputControllerExtension.Instance?.ToggleActionBar();
    }

    /// <summary>An override calls this, or the toggle key is not heard.</summary>
    protected override void OnUpdate()
    {
        if (Hotkeys.WasPressed(ToggleBinding))
            Toggle();
    }
}

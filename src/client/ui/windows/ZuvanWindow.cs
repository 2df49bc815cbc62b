namespace Zuvan;

/// <summary>
/// A window is shown and hidden through the canvas group of its object. Hidden, it stays active, keeps its state and
/// hears events.
/// </summary>
public abstract class ZuvanWindow : Component
{
    /// <summary>The one window that the right clicks in the bags go to.</summary>
    static readonly GameLocal<ZuvanWindow?> bagClickTaker = new();

    /// <summary>The windows that hold the player still. The last of them to hide lets go.</summary>
    static readonly GameLocal<HashSet<ZuvanWindow>> movementLocks = new(() => []);

    public UGUIPanelTitleBar? titleBar;

    /// <summary>For a window whose key is fixed. The others have a <see cref="ToggleBinding"/>.</summary>
    public Key toggleKey;

    public bool showing;

    /// <summary>What the last answer was about that has opened the window.</summary>
    [Transient]
    object? subject;

    UGUIActivatableClickedOverride? bagClick;

    /// <summary>The real time at which the window has last closed.</summary>
    protected float ClosedAt { get; private set; } = float.NegativeInfinity;

    /// <summary>
    /// An answer that comes now was asked for before the player closed the window, and must not open it again. Nothing has been asked
    /// for since.
    /// </summary>
    protected bool HasJustClosed =>
        !showing && Clock.Real < ClosedAt + NetworkAPI.MostSecondsToAnswer && NetworkAPI.LastRequest <= ClosedAt;

    protected virtual WindowTraits Traits => WindowTraits.Usual;

    /// <summary>The binding that toggles the window, unless the player is typing.</summary>
    protected virtual ZuvanKeyDefinition? ToggleBinding => null;

    public virtual void Show()
    {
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

    /// <summary>
    /// Shows what the server has sent about something. False, with nothing shown, when the window has just been closed on it.
    /// </summary>
    protected bool ShowAnswer(object? about)
    {
        if (HasJustClosed && Equals(about, subject))
            return false;
        subject = about;
        Show();
        return true;
    }

    /// <summary>Fills the window, which is visible by now.</summary>
    protected virtual void OnShow()
    {
    }

    /// <summary>Cleans up, also when the window was not showing.</summary>
    protected virtual void OnHide()
    {
    }

    /// <summary>
    /// Opens the bags, and has their right clicks until this window hides. The window that had them before closes.
    /// </summary>
    /// <param name="opensBags">False for a window that needs the view of the world more than the bags.</param>
    protected void TakeBagClicks(UGUIActivatableClickedOverride clicked, bool opensBags = true)
    {
        if (bagClickTaker.Value.OrNone is { } other && other != this)
            other.Hide();
        if (opensBags)
            OpenBags();
        bagClickTaker.Value = this;
        bagClick = clicked;
        ZuvanCursor.Instance?.SetUGUIActivatableClickedOverride(clicked);
    }

    /// <summary>For a window that stays open, on a page that has no use for them.</summary>
    protected void ReleaseBagClicks()
    {
        if (bagClickTaker.Value == this)
            bagClickTaker.Value = null;
        if (bagClick is not null)
            ZuvanCursor.Instance?.ClearUGUIActivatableClickedOverride(bagClick);
        bagClick = null;
    }

    /// <summary>All that showing or hiding does, without the window's own filling or cleaning up.</summary>
    protected void SetShowing(bool shown, WindowTraits without = WindowTraits.None)
    {
        WindowTraits traits = Traits & ~without;
        if (!shown)
            ReleaseBagClicks();
        else if (traits.HasFlag(WindowTraits.OpensBags))
            OpenBags();
        if (traits.HasFlag(WindowTraits.Listed) && ZuvanSettings.Instance is { } settings)
        {
            if (shown)
                settings.OpenWindow(this);
            else
                settings.CloseWindow(this);
        }

        CanvasGroup group = Owner.GetOrAdd<CanvasGroup>();
        group.SetVisible(shown);
        if (shown && traits.HasFlag(WindowTraits.ComesToFront))
            ZuvanUIUtility.BringToFront(Owner);
        if (showing && !shown)
            ClosedAt = Clock.Real;
        showing = shown;
        if (traits.HasFlag(WindowTraits.LocksMovement))
            LockMovement(shown);
        if (traits.HasFlag(WindowTraits.CoversActionBar))
            Dornwix.InputControllerExtension.Instance?.ToggleActionBar();
    }

    /// <summary>An override calls this, or the toggle key is not heard.</summary>
    protected override void OnUpdate()
    {
        if (Hotkeys.OpenWindows && (Hotkeys.WasPressed(ToggleBinding) || Hotkeys.WasPressed(toggleKey)))
            Toggle();
    }

    protected void OpenBags()
    {
        if (UGUIInventory.Instance is { showing: false } bags)
            bags.Show();
        StandClearOfBags();
    }

    /// <summary>For a window that is used with the bags. They may have been moved to its own place.</summary>
    protected void StandClearOfBags()
    {
        if (UGUIInventory.Instance is { showing: true } bags && bags.Get<UGUIWindow>() is { } place)
            Get<UGUIWindow>()?.StandClearOf(place);
    }

    void LockMovement(bool locks)
    {
        HashSet<ZuvanWindow> holding = movementLocks.Value;
        holding.RemoveWhere(window => !window.Alive || window == this);
        if (locks)
            holding.Add(this);
        Dornwix.InputControllerExtension.Instance?.LockMove(holding.Count > 0);
    }
}

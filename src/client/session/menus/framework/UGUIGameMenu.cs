/*
 * Responds to the release of the menu key, which OnUpdate checks, provided that ClientAPI reports
 * no target object.
 */
namespace Zuvan;

/// <summary>A plain game menu that the settings key opens, with a settings window of its own.</summary>
public sealed class UGUIGameMenu : LogoutMenu
{
    public SceneObject? settings;

    readonly MenuKey menuKey = new();

    protected override WindowTraits Traits => WindowTraits.Listed | WindowTraits.LocksMovement;

    protected override string LogoutMessage => "Logging out will occur in";

    protected override void OnCreate()
    {
        Hide();
        this.ListenToServer("LOGOUT_STARTED", props => Log.Info($"Got Logout: {props.Int("status")}"));
        menuKey.ListenAs(this);
    }

    protected override void OnUpdate()
    {
        if (!menuKey.WasReleased() || ClientAPI.GetTargetObject() is not null)
            return;
        // One release does one thing: it closes open settings, otherwise interrupts a logout, and
        // toggles the menu only when Interrupt returns false.
        if (settings is { Active: true })
            settings.Active = false;
        else if (!LogoutRequest.Interrupt())
            Toggle();
    }
}

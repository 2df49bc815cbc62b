/*
 * Passes a toggle on to NightModeManager, then reads its flag back to show or hide the marker.
 * With no manager the marker is hidden.
 */
namespace Zuvan;

public sealed class NightModeSwitch : Component
{
    /// <summary>Shown while night mode is on.</summary>
    public SceneObject nightModeEnabled = null!;

    public void Toggle()
    {
        NightModeManager.Instance?.Toggle();
        ShowState();
    }

    protected override void OnStart() => ShowState();

    void ShowState() => nightModeEnabled.Active = NightModeManager.Instance?.IsNight == true;
}

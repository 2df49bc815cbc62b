namespace Zuvan;

public sealed partial class CameraTargeting : Component
{
    public bool showCrosshair = true;

    /// <summary>The player aims with a crosshair instead of choosing targets.</summary>
    public bool softTargetMode;
}

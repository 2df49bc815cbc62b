namespace Zuvan;

public sealed partial class ZuvanCursor : Component
{
    /// <summary>Set by an icon for as long as it is dragged.</summary>
    public bool uguiIconBeingDragged;

    public static ZuvanCursor? Instance => Singleton<ZuvanCursor>.Instance;

    protected override void OnStart() => Singleton<ZuvanCursor>.Claim(this);
}

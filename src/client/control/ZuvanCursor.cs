namespace Zuvan;

public sealed partial class ZuvanCursor : Component
{
    /// <summary>Set by an icon for as long as it is dragged.</summary>
    public bool uguiIconBeingDragged;

    /// <summary>The layer of name plates and captions.</summary>
    public string layerForTexts = "UI";

    public static ZuvanCursor? Instance => Singleton<ZuvanCursor>.Instance;

    protected override void OnStart() => Singleton<ZuvanCursor>.Claim(this);
}

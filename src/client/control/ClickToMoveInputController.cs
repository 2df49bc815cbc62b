namespace Zuvan;

public sealed partial class ClickToMoveInputController : Component
{
    /// <summary>The layers of targets and of walkable ground.</summary>
    public LayerMask layerMask;

    /// <summary>The layers that ground clicks pass through.</summary>
    public LayerMask ignoreLayers;
}

namespace Zuvan;

/// <summary>Takes the presses on its object, so that nothing around it hears them.</summary>
public sealed class UGUIPointDown : Component, IPressHandler
{
    public void OnPointerDown(PointerEvent pointer)
    {
    }
}

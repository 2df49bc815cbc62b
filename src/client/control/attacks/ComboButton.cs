namespace Zuvan;

/// <summary>The attack button: the combo runs for as long as it is held.</summary>
public sealed class ComboButton : Component, IPressHandler
{
    public void OnPointerDown(PointerEvent pointer)
    {
        if (pointer.IsLeft)
            ComboController.Instance?.OnPointerDown();
    }

    public void OnPointerUp(PointerEvent pointer)
    {
        if (pointer.IsLeft)
            ComboController.Instance?.OnPointerUp();
    }
}

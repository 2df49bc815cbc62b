namespace Zuvan.Engine;

/// <summary>Tells the <see cref="IMouseHandler"/>s of the object that the main camera shows under the pointer.</summary>
sealed class PointerPicker
{
    SceneObject? hovered;

    /// <summary>The pointer has stayed on the object since the secondary button went down there.</summary>
    bool staysOnPressed;

    public void Run()
    {
        SceneObject? left = hovered;
        hovered = Pick();
        if (hovered != left)
        {
            Tell(left, static handler => handler.OnMouseExit());
            Tell(hovered, static handler => handler.OnMouseEnter());
        }

        Tell(hovered, static handler => handler.OnMouseOver());
        if (Input.WasPressed(Key.Mouse0))
            Tell(hovered, static handler => handler.OnMouseDown());
        if (Input.WasReleased(Key.Mouse0))
            Tell(hovered, static handler => handler.OnMouseUp());

        staysOnPressed = Input.WasPressed(Key.Mouse1) ? !UiEvents.IsPointerOverUi : staysOnPressed && hovered == left;
        if (staysOnPressed && Input.WasClicked(Key.Mouse1))
            Tell(hovered, static handler => handler.OnRightClick());
    }

    static SceneObject? Pick() =>
        Camera.Main is { } camera &&
        Physics.CastRay(camera.ScreenRay(Input.Pointer), out CastHit hit, camera.Far, camera.VisibleLayers & LayerMask.Castable)
            ? hit.Object
            : null;

    static void Tell(SceneObject? target, Action<IMouseHandler> call)
    {
        if (target.Alive)
            HandlerCalls.Tell<IMouseHandler, Action<IMouseHandler>>(target, call, static (handler, call) => call(handler));
    }
}

namespace Zuvan.Engine;

/// <summary>Tells the <see cref="IMouseHandler"/>s of the object that the main camera shows under the pointer.</summary>
sealed class PointerPicker
{
    SceneObject? hovered;

    /// <summary>What the secondary button went down on.</summary>
    SceneObject? pressed;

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

        // Whoever runs past it has it elsewhere by the time the button is up.
        if (Input.WasPressed(Key.Mouse1))
            pressed = UiEvents.IsPointerOverUi ? null : hovered;
        if (Input.WasClicked(Key.Mouse1))
            Tell(pressed, static handler => handler.OnRightClick());
        if (Input.WasReleased(Key.Mouse1))
            pressed = null;
    }

    static SceneObject? Pick() =>
        Camera.Main is { } camera &&
        camera.Pick(Input.Pointer, out CastHit hit, camera.VisibleLayers & LayerMask.Castable, camera.Far)
            ? hit.Object
            : null;

    static void Tell(SceneObject? target, Action<IMouseHandler> call)
    {
        if (target.Alive)
            HandlerCalls.Tell<IMouseHandler, Action<IMouseHandler>>(target, call, static (handler, call) => call(handler));
    }
}

namespace Zuvan.Engine;

public sealed class Button : Control, IClickHandler
{
    /// <summary>A click of the left button.</summary>
    public Signal Clicked { get; } = new();

    /// <summary>Does what a click does, if a click would do anything.</summary>
    public void Click()
    {
        if (IsRunning && IsInteractable)
            Clicked.Raise();
    }

    public void OnClick(PointerEvent pointer)
    {
        if (pointer.IsLeft)
            Click();
    }
}

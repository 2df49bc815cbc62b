/*
 * Keeps one pointer's events in step with what lies under it. MoveTo first has Aim write position,
 * target and modifiers into each button's event and update the hover chain, and then lets the
 * gestures move, so that they see the new target. Scroll and Hover report through the event of
 * button 0.
 */
namespace Zuvan.Engine;

/// <summary>The mouse with its three buttons, or one finger, and the elements that it hovers over.</summary>
sealed class UiPointer
{
    List<SceneObject> hovered = [], spare = [];

    /// <summary>
    /// Property initializers run before this body, so Hand exists already, and the buttons share
    /// it. The array follows the enum's order, which UiEvents relies on when it indexes by key
    /// offset from Mouse0.
    /// </summary>
    public UiPointer() =>
        Buttons = [.. Enum.GetValues<PointerButton>().Select(button => new Gesture(new() { Button = button }, Hand))];

    public Hand Hand { get; } = new();

    public Gesture[] Buttons { get; }

    public PointerEvent Main => Buttons[0].Pointer;

    public bool HoldsLostPress => Array.Exists(Buttons, static button => button.IsLost);

    public void MoveTo(Vector2 position, Modifiers modifiers)
    {
        Aim(position, modifiers);
        foreach (Gesture button in Buttons)
            button.Move();
    }

    /// <summary>Looks again at what is under the pointer, which can change while it rests.</summary>
    public void Aim(Vector2 position, Modifiers modifiers)
    {
        SceneObject? over = UiEvents.TopAt(position);
        foreach (Gesture button in Buttons)
        {
            button.Pointer.Position = position;
            button.Pointer.Over = over;
            button.Pointer.Modifiers = modifiers;
        }

        Hover(over);
    }

    public void Scroll(Vector2 notches)
    {
        Main.Scroll = notches;
        Handlers.Bubble<IScrollHandler>(Main.Over, Main, static (handler, e) => handler.OnScroll(e));
        // The event is reused, so old notches must not show up in later calls.
        Main.Scroll = default;
    }

    public void Hover(SceneObject? over)
    {
        (hovered, spare) = (spare, hovered);
        // After the swap, spare holds the previous chain. Objects in both chains hear nothing:
        // going from one button to another in the same panel exits the first and enters the
        // second, but leaves the panel alone. Null empties the chain, so all are exited.
        hovered.Clear();
        for (SceneObject? next = over; next is not null; next = next.Parent)
            hovered.Add(next);
        foreach (SceneObject left in spare)
        {
            if (!hovered.Contains(left))
                Handlers.Call<IHoverHandler>(left, Main, static (handler, e) => handler.OnPointerExit(e));
        }

        foreach (SceneObject entered in hovered)
        {
            if (!spare.Contains(entered))
                Handlers.Call<IHoverHandler>(entered, Main, static (handler, e) => handler.OnPointerEnter(e));
        }
    }
}

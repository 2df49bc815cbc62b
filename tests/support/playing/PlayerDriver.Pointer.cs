namespace Vorlesk.Testing;

public sealed partial class PlayerDriver
{
    const int DragSteps = 4;

    /// <summary>The middle of an element, once the pointer can get at it.</summary>
    public Vector2 PointAt(Target target) => target.Point ?? Reach(target).Rect.ScreenBounds.Center;

    public void Hover(Target target)
    {
        Host.Input.MovePointer(PointAt(target));
        Settle();
    }

    /// <summary>To click on something that is greyed on purpose, click on its <see cref="PointAt"/>.</summary>
    public void Click(Target target) => ClickWith(Key.Mouse0, Usable(target));

    public void RightClick(Target target) => ClickWith(Key.Mouse1, PointAt(target));

    public void DoubleClick(Target target)
    {
        Vector2 point = Usable(target);
        ClickWith(Key.Mouse0, point);
        Press(Key.Mouse0);
    }

    /// <summary>The destination may be a point, such as one over the world.</summary>
    public void Drag(Target from, Target to, Key button = Key.Mouse0)
    {
        Vector2 start = PointAt(from), end = PointAt(to);
        Hover(start);
        using (Holding(button))
        {
            for (int step = 1; step <= DragSteps; step++)
                Hover(start.LerpTo(end, step / (float)DragSteps));
        }
    }

    public void DragBy(Target from, Vector2 pixels, Key button = Key.Mouse0) => Drag(from, PointAt(from) + pixels, button);

    /// <summary>Positive notches scroll up.</summary>
    public void Scroll(Target over, float notches)
    {
        Hover(over);
        Host.Input.Scroll(notches);
        Settle();
    }

    /// <summary>Turns the wheel over an element's list until the element is in view.</summary>
    public SceneObject ScrollTo(Target target)
    {
        SceneObject element = Find(target);
        while (OnScreen.ClipperOf(element)?.Get<ScrollView>() is { } view)
        {
            float before = view.Position;
            Rect frame = view.Rect.ScreenBounds, box = element.Rect.ScreenBounds;
            float distance = view.Horizontal ? frame.Center.X - box.Center.X : box.Center.Y - frame.Center.Y;
            Scroll(view, distance / (view.Rect.RootCanvas!.Scale * 100));
            if (view.Position == before)
                break;
        }

        return Reach(element);
    }

    /// <summary>Opens a drop-down and picks an option by its text.</summary>
    public void Choose(Target dropdown, string option)
    {
        Dropdown control = Find<Dropdown>(dropdown);
        Click(control);
        Click(ScrollTo(control.List.Content.Owner.Children.FirstOrDefault(row => row.Name == option) ??
            throw Failure($"{dropdown} offers {string.Join(", ", control.Options)}, and no \"{option}\".")));
    }

    /// <summary>Clicks on a slider's track, at a share of its length.</summary>
    public void Slide(Target slider, float fraction)
    {
        Slider control = Find<Slider>(slider);
        Usable(control);
        Rect track = (control.Handle?.Owner.Parent ?? control.Owner).Rect.ScreenBounds;
        ClickWith(Key.Mouse0, new(track.X + track.Width * fraction, track.Center.Y));
    }

    SceneObject Reach(Target target)
    {
        SceneObject element = null!;
        return Host.StepUntil(() => OnScreen.IsReady(element = OnScreen.Operable(Find(target))), Patience)
            ? element
            : throw Failure($"{element} {OnScreen.Obstacle(element) ?? "loses every click"}.");
    }

    Vector2 Usable(Target target)
    {
        if (target.Point is { } point)
            return point;
        SceneObject element = Reach(target);
        Control? control = element.GetInParents<Control>();
        if (!Host.StepUntil(() => control is null or { Enabled: true, IsInteractable: true }, Patience))
            throw Failure($"{control} cannot be used.");
        if (control is Button { Clicked.Count: 0 } && control.Owner.GetAll<IClickHandler>().Count == 1 &&
            control.Owner.GetAll<IPressHandler>().Count == 1)
        {
            throw Failure($"{control} is bound to nothing.");
        }

        return element.Rect.ScreenBounds.Center;
    }

    void ClickWith(Key button, Vector2 point)
    {
        Hover(point);
        Press(button);
    }
}

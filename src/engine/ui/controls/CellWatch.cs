namespace Zuvan.Engine;

/// <summary>A cell of a list whose content has a <see cref="CellWatch"/>.</summary>
public interface IVisibilityHandler
{
    void OnBecameVisible();
}

/// <summary>On the content of a scroll view: tells each child when it comes into view.</summary>
public sealed class CellWatch : Component
{
    [Transient]
    HashSet<SceneObject> seen = [];
    [Transient]
    bool isCurrent;

    protected override void OnDisable()
    {
        seen.Clear();
        isCurrent = false;
    }

    protected override void OnMoved() => isCurrent = false;

    protected override void OnChildrenChanged() => isCurrent = false;

    protected override void OnLateUpdate()
    {
        if (isCurrent || CanvasGroup.AlphaOf(Owner) <= 0 || Owner.GetInParents<ScrollView>() is not { } view)
            return;
        Canvas.LayOutAll();
        Rect frame = view.Rect.ScreenBounds;
        HashSet<SceneObject> before = seen;
        seen = [.. Owner.Children.Where(cell => cell.Active && cell.Rect.ScreenBounds.Overlaps(frame))];
        isCurrent = true;
        foreach (SceneObject cell in seen.Except(before))
            cell.Get<IVisibilityHandler>()?.OnBecameVisible();
    }
}

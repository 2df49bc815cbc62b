/*
 * Gives the items evenly spaced scroll positions and keeps a current index, whose position is the
 * target. The buttons and the end of a drag set the index, and the update then moves the view part
 * of the way there each frame until it arrives. During a drag that pull rests, so that it does not
 * work against the player.
 */
namespace Zuvan;

/// <summary>Snaps a sideways scroll view to one item at a time. It goes on the view's object, to hear its drags.</summary>
public sealed class SimpleCarousel : Component, IDragHandler
{
    const float CloseEnough = 0.001f;

    public ScrollView scrollRect = null!;
    public SceneObject content = null!;
    public Button nextButton = null!, previousButton = null!;
    public Label selected_item = null!;
    public float snapSpeed = 5;
    public int currentIndex;

    readonly List<float> positionsList = [];
    bool isDragging;

    /// <summary>
    /// Zero while there are no items.
    /// </summary>
    float TargetPosition => positionsList.ElementAtOrDefault(currentIndex);

    /// <summary>To be called whenever the items have changed.</summary>
    public void InitializePositions()
    {
        int count = content.Children.Count;
        positionsList.Clear();
        // Five items get 0, 0.25, 0.5, 0.75 and 1. The divisor is at least 1, so a single item
        // gets 0 rather than 0 / 0.
        for (int i = 0; i < count; i++)
            positionsList.Add((float)i / Math.Max(count - 1, 1));
        // Keeps the index within the list when items have gone.
        currentIndex = Math.Clamp(currentIndex, 0, Math.Max(count - 1, 0));
        ShowIndex();
    }

    public void UpdateButtonVisibility()
    {
        previousButton.Owner.Active = currentIndex > 0;
        nextButton.Owner.Active = currentIndex < positionsList.Count - 1;
    }

    public void UpdateSelectedItemText() =>
        selected_item.Text = positionsList.Count == 0 ? "0/0" : $"{currentIndex + 1}/{positionsList.Count}";

    public void SnapToPosition()
    {
        // At a speed of 5, a frame of 0.02 seconds covers a tenth of the distance left. Such steps
        // shrink as they near the target, so the last 0.001 is jumped.
        float position = Maths.Lerp(scrollRect.Position, TargetPosition, Clock.Delta * snapSpeed);
        scrollRect.Position = MathF.Abs(position - TargetPosition) < CloseEnough ? TargetPosition : position;
    }

    /// <summary>Also makes that item the current one.</summary>
    public float FindNearestPosition(float currentPos)
    {
        // Of two equally near items the earlier one wins.
        if (positionsList.Count > 0)
            currentIndex = positionsList.Index().MinBy(position => MathF.Abs(position.Item - currentPos)).Index;
        return TargetPosition;
    }

    public void MoveToNext() => MoveTo(currentIndex + 1);

    public void MoveToPrevious() => MoveTo(currentIndex - 1);

    public void OnDragStart(PointerEvent pointer) => isDragging = positionsList.Count > 0;

    // The scroll view does the moving.
    public void OnDrag(PointerEvent pointer)
    {
    }

    public void OnDragEnd(PointerEvent pointer)
    {
        isDragging = false;
        FindNearestPosition(scrollRect.Position);
        // The index is already set; this takes the first step towards it and refreshes the buttons
        // and the text.
        MoveTo(currentIndex);
    }

    protected override void OnCreate()
    {
        InitializePositions();
        nextButton.Clicked.Add(MoveToNext);
        previousButton.Clicked.Add(MoveToPrevious);
    }

    protected override void OnUpdate()
    {
        if (!isDragging && scrollRect.CanScroll && MathF.Abs(scrollRect.Position - TargetPosition) >= CloseEnough)
            SnapToPosition();
    }

    void MoveTo(int index)
    {
        // Past either end nothing happens, so the items do not wrap round, and an empty list
        // refuses every index.
        if (index < 0 || index >= positionsList.Count)
            return;
        currentIndex = index;
        SnapToPosition();
        ShowIndex();
    }

    void ShowIndex()
    {
        UpdateButtonVisibility();
        UpdateSelectedItemText();
    }
}

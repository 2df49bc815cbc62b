namespace Zuvan;

// Zooming with two fingers.
public sealed partial class Zuvan3rdPersonInput
{
    const float PixelsPerZoomUnit = 500;

    /// <summary>There has been a frame without fingers, so every touch is known from its beginning.</summary>
    public bool canZoom;

    /// <summary>A pinch is going on.</summary>
    public bool wasZoomingLastFrame;

    /// <summary>The fingers that came down on the world, and so may pinch.</summary>
    readonly HashSet<int> zoomFingers = [];
    float lastPinchSpan;

    bool IsLookingByTouch
    {
        get
        {
            foreach (Touch touch in Input.Touches)
            {
                if (!touch.IsOver && UiEvents.TopAt(touch.Position) is null)
                    return !wasZoomingLastFrame;
            }

            return false;
        }
    }

    /// <summary>How far the pinching fingers have spread since the last call.</summary>
    public float HandleTouch()
    {
        ReadOnlySpan<Touch> touches = Input.Touches;
        TrackFingers(touches);
        float spread = canZoom ? MeasurePinch(touches) : 0;

        bool zooming = zoomFingers.Count >= 2;
        Owner.Parent?.Get<VertPivot_Sphere>()?.isOnZoom = zooming;
        Owner.Parent?.Parent?.Get<HoriPivot>()?.isOnZoomx = zooming;
        return spread / PixelsPerZoomUnit;
    }

    void TrackFingers(ReadOnlySpan<Touch> touches)
    {
        foreach (Touch touch in touches)
        {
            if (touch.IsOver)
                zoomFingers.Remove(touch.Finger);
            else if (touch.Phase == TouchPhase.Began && UiEvents.TopAt(touch.Position) is null)
                zoomFingers.Add(touch.Finger);
        }

        if (!touches.IsEmpty)
            return;
        zoomFingers.Clear();
        canZoom = true;
    }

    float MeasurePinch(ReadOnlySpan<Touch> touches)
    {
        if (touches.Length is not (2 or 3) || PinchSpan(touches) is not { } span)
        {
            wasZoomingLastFrame = false;
            return 0;
        }

        float spread = wasZoomingLastFrame ? span - lastPinchSpan : 0;
        lastPinchSpan = span;
        wasZoomingLastFrame = true;
        return spread;
    }

    /// <summary>The distance between the first two fingers that may pinch.</summary>
    float? PinchSpan(ReadOnlySpan<Touch> touches)
    {
        Vector2? first = null;
        foreach (Touch touch in touches)
        {
            if (!zoomFingers.Contains(touch.Finger))
                continue;
            if (first is { } other)
                return Vector2.Distance(other, touch.Position);
            first = touch.Position;
        }

        return null;
    }
}

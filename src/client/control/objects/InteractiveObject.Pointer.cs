namespace Zuvan;

// What clicks do.
public sealed partial class InteractiveObject
{
    /// <summary>The secondary button held for longer is turning the camera.</summary>
    const float LongestClick = 0.5f;

    float timeClick;

    protected override float Reach => 4;

    protected override bool IsAvailable => Active;

    public override void OnMouseDown()
    {
        if (!ZuvanCursor.IsAiming && !ZuvanCursor.PointerIsOverUI)
            InteractByClick();
    }

    protected override void OnUpdate()
    {
        if (!mouseOver)
            return;
        bool pointedAt = !ZuvanCursor.PointerIsOverUI;
        ShowHover(pointedAt);
        if (pointedAt && Input.WasPressed(Key.Mouse1) && !ClickWalking.IsPressTaken)
            timeClick = Clock.Now + LongestClick;
        if (pointedAt && Input.WasReleased(Key.Mouse1) && timeClick > Clock.Now)
            InteractByClick();
    }

    void InteractByClick()
    {
        StartInteraction();
        SpentClick.Note();
    }
}

namespace Zuvan;

// Whether the interface is in the way of the world. The static forms also serve scenes without a cursor.
public sealed partial class ZuvanCursor
{
    readonly List<string> cursorOverFrames = [];
    CursorFrame cursorFrame;

    enum CursorFrame
    {
        None,
        OverFrame,
        MerchantItem,
    }

    public static bool PointerIsOverUI => UiEvents.IsPointerOverUi || ZuvanUiSystem.IsMouseOverFrame();

    public static bool TapIsOverUI
    {
        get
        {
            foreach (Touch touch in Input.Touches)
            {
                if (UiEvents.TopAt(touch.Position) is not null)
                    return true;
            }

            return false;
        }
    }

    /// <summary>
    /// While the player aims, be it with the crosshair or at a place for something, a click uses nothing in the world.
    /// </summary>
    public static bool IsAiming => ClickWalking.IsPressTaken ||
        (ZuvanSettings.Instance is { isMenuBarOpened: false } settings && !settings.isWindowOpened() &&
            Camera.Main?.Get<CameraTargeting>() is { softTargetMode: true });

    public bool IsMouseOverUI() => PointerIsOverUI;

    public bool IsTapOverUI() => TapIsOverUI;

    /// <summary>False at the screen's edge.</summary>
    public bool MouseScreenCheck() =>
        Input.Pointer is { X: not 0, Y: not 0 } pointer && pointer.X < Screen.Size.X - 1 && pointer.Y < Screen.Size.Y - 1;

    public bool _IsMouseOverUIButton() => cursorFrame != CursorFrame.None;

    public void FrameEntered(string frameName)
    {
        cursorOverFrames.Add(frameName);
        CheckCursorFrameState();
    }

    public void FrameLeft(string frameName)
    {
        cursorOverFrames.Remove(frameName);
        Leave(CursorFrame.OverFrame);
    }

    public void MerchantItemEntered()
    {
        SetCursor(CursorState.Loot);
        cursorFrame = CursorFrame.MerchantItem;
    }

    public void MerchantItemLeft() => Leave(CursorFrame.MerchantItem);

    void Leave(CursorFrame left)
    {
        if (cursorFrame == left)
            cursorFrame = CursorFrame.None;
        CheckCursorFrameState();
    }

    void CheckCursorFrameState()
    {
        if (cursorFrame != CursorFrame.None || cursorOverFrames.Count == 0)
            return;
        cursorFrame = CursorFrame.OverFrame;
        if (!Carried.CursorHasItem() && !Carried.CursorHasAbility())
            Carried.ResetCursor();
    }
}

/*
 * Fills and places one shared hint. Once it is shown, the base class keeps moving it through
 * FollowPointer until its target can't be seen.
 */
namespace Zuvan;

/// <summary>A short hint beside the pointer.</summary>
public sealed class UGUIMiniTooltip : PointerPopup
{
    const float RightMargin = 50;
    const float ArrowWidth = 30;

    public Label description = null!;

    public static UGUIMiniTooltip? Instance => Singleton<UGUIMiniTooltip>.Instance;

    public void SetDescription(string? text) => description.ShowText(text);

    public void Show(SceneObject? target)
    {
        description.Owner.MakeLastSibling();
        ZuvanUIUtility.BringToFront(Owner);
        Open(target);
    }

    protected override void OnCreate()
    {
        if (!Singleton<UGUIMiniTooltip>.Claim(this))
            Owner.DestroyNow();
    }

    protected override void FollowPointer()
    {
        Vector2 pointer = Input.Pointer, size = ScreenSize;
        // On a screen 1920 wide, a hint 200 wide flips left once the pointer passes 1670, as 1670
        // + 200 + 50 = 1920. Its x offset is then -205, which leaves 5 pixels to the pointer.
        bool left = pointer.X + size.X + RightMargin > Screen.Width, down = pointer.Y + size.Y + Clearance > Screen.Height;
        float x = left ? -(size.X + Clearance) : down ? Clearance + ArrowWidth : Clearance;
        float y = down ? -(size.Y + Clearance) : Clearance;
        Owner.Position = (pointer + new Vector2(x, y)).WithZ();
    }
}

/*
 * Fills the main pane and opens the popup at the pointer, while comparison panes are switched on
 * and rebuilt by calls of their own. Following the pointer, it flips to the other side where room
 * runs out, and reorders the panes and picks the corner mark to match. Hiding also switches the
 * comparisons off, as showing the main pane again would leave them on.
 */
namespace Zuvan;

/// <summary>The large tooltip, with up to two comparisons beside it. A describer fills the panes and then shows them.</summary>
public sealed partial class UGUITooltip : PointerPopup
{
    /// <summary>The three panes are siblings in a row.</summary>
    public TooltipPane main = null!, additionalTooltip = null!, additionalTooltip2 = null!;

    public SceneObject attributeRow = null!, resourceRow = null!, attributeTitle = null!, socketRow = null!, separator = null!;

    /// <summary>Marks in the corners, of which the one nearest the pointer shows.</summary>
    public Image anchorTR = null!, anchorTL = null!, anchorBR = null!, anchorBL = null!;

    public Color defaultTitleColor = Color.White, defaultTextColour = Color.Black;

    public static UGUITooltip? Instance => Singleton<UGUITooltip>.Instance;

    public void Show(SceneObject? target)
    {
        if (!Mouse.Visible)
            return;
        main.Rebuild(this);
        Open(target);
    }

    public void ShowAdditionalTooltip() => ShowComparison(additionalTooltip);

    public void ShowAdditionalTooltip2() => ShowComparison(additionalTooltip2);

    public override void Hide()
    {
        base.Hide();
        additionalTooltip.Owner.Active = additionalTooltip2.Owner.Active = false;
    }

    /// <summary>
    /// Kinds without a template of their own fall back to the plain attribute row.
    /// </summary>
    internal SceneObject TemplateFor(AttributeKind kind) => kind switch
    {
        AttributeKind.Separator => separator,
        AttributeKind.Title => attributeTitle,
        AttributeKind.Socket => socketRow,
        AttributeKind.Resource => resourceRow,
        _ => attributeRow,
    };

    protected override void OnCreate()
    {
        if (!Singleton<UGUITooltip>.Claim(this))
            Owner.DestroyNow();
    }

    protected override void FollowPointer()
    {
        Vector2 start = Input.Pointer + new Vector2(Clearance);
        Vector2 reach = ScreenSize + Clearance * Owner.Scale.XY;
        // With a clearance of 10, a scale of 1, a width of 200 and a screen of 1000, a pointer at
        // 800 gives a start of 810 and a reach of 210. As 1020 is past the edge, x becomes 810 -
        // 210 = 600. Where that would fall below the screen's start, x stops at 1 and y at 0.
        bool left = start.X + reach.X > Screen.Width, down = start.Y + reach.Y > Screen.Height;
        float x = !left ? start.X + Clearance : start.X < reach.X ? 1 : start.X - reach.X;
        float y = !down ? start.Y + Clearance : MathF.Max(start.Y - reach.Y, 0);
        Owner.Position = new(x, y, 0);

        anchorBL.Enabled = !left && !down;
        anchorBR.Enabled = left && !down;
        anchorTL.Enabled = !left && down;
        anchorTR.Enabled = left && down;
        if (additionalTooltip.Owner.Active)
            KeepComparisonsFarSide(left);
    }

    void KeepComparisonsFarSide(bool left)
    {
        if (left)
        {
            additionalTooltip.Owner.SiblingIndex = 0;
            additionalTooltip2.Owner.SiblingIndex = 1;
        }
        else
        {
            // The second goes first: from first, second, main this makes first, main, second, and
            // then main, first, second. The other order would leave the main pane in the middle.
            additionalTooltip2.Owner.SiblingIndex = 2;
            additionalTooltip.Owner.SiblingIndex = 1;
        }
    }

    void ShowComparison(TooltipPane pane)
    {
        if (!Mouse.Visible)
            return;
        pane.Owner.Active = true;
        pane.Rebuild(this);
    }
}

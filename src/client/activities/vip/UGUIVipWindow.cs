/*
 * Shows the player's VIP name, points and time left, and two adjacent levels of the table side by
 * side. levDisplay picks the left column, and Next and Prev move it through TurnTo, which redraws.
 * UpdateDisplay takes its data from ZuvanVip and runs on that component's events, after a scene
 * has loaded, on opening and on turning the page. OnUpdate refreshes only the time, while the
 * window is showing.
 */
namespace Zuvan;

/// <summary>The player's VIP status, over a table that compares two neighbouring levels.</summary>
public sealed class UGUIVipWindow : ZuvanWindow
{
    const int Minute = 60, Hour = 60 * Minute, Day = 24 * Hour;

    public Label VipName = null!, VipTime = null!, VipStatus = null!, TitleVipA = null!, TitleVipB = null!;
    public Slider VipProgress = null!;
    public RowPool<UGUIVipSlot> list = null!;
    public Color defaultTimeColor = Color.White, expiredTimeColor = new(1, 0, 0, 1);
    public Color defaultTitleColor = Color.White, currentLevelTitleColor = new(0, 1, 0, 1);

    /// <summary>The level of the left column.</summary>
    public int levDisplay = 1;

    public bool HasPrev => levDisplay > 1;

    /// <summary>
    /// With five levels numbered 1 to 5, LastLevel is 4: the left column stops at 4 and the right
    /// one shows 5.
    /// </summary>
    public bool HasNext => levDisplay < LastLevel;

    /// <summary>The last but one, since the right column shows the next.</summary>
    static int LastLevel => (ZuvanVip.Instance?.GetVips.Count ?? 0) - 1;

    /// <summary>None in the last minute, which counts as expired.</summary>
    public static string? TimeLeftText(float seconds) => seconds switch
    {
        > Day => $"Expires in :{(long)seconds / Day} days",
        > Hour => $"Expires in :{(long)seconds / Hour} hour",
        > Minute => $"Expires in :{(long)seconds / Minute} minutes",
        _ => null,
    };

    public void Next() => TurnTo(Math.Min(levDisplay + 1, LastLevel));

    public void Prev() => TurnTo(levDisplay - 1);

    public void UpdateDisplay()
    {
        if (ZuvanVip.Instance is not { } vip)
            return;
        VipName.Text = vip.GetName;
        VipProgress.Owner.Active = VipStatus.Owner.Active = vip.GetMaxPoints != 0;
        VipProgress.Max = vip.GetMaxPoints;
        VipProgress.Value = vip.GetPoints;
        VipStatus.Text = $"{vip.GetPoints} / {vip.GetMaxPoints}";

        // A new table may be shorter than the one the page was chosen from, so a page past its end
        // returns to 1. A level that the table lacks is looked up as null.
        if (levDisplay >= vip.GetVips.Count)
            levDisplay = 1;
        Vip? left = vip.GetVips.GetValueOrDefault(levDisplay);
        Vip? right = vip.GetVips.GetValueOrDefault(levDisplay + 1);
        list.Show(vip.GetBonuseNames, (row, bonus) => row.UpdateDetaile(bonus, CellText(left, bonus), CellText(right, bonus)));
        if (list.Count == 0)
            return;
        Entitle(TitleVipA, left, vip.GetLevel);
        Entitle(TitleVipB, right, vip.GetLevel);
    }

    protected override void OnStart()
    {
        this.Listen(ClientEvents.VipsUpdate, UpdateDisplay);
        this.Listen(ClientEvents.VipUpdate, UpdateDisplay);
        this.Listen(ClientEvents.LoadingSceneEnd, () =>
        {
            ZuvanVip.Instance?.GetAllVips();
            UpdateDisplay();
        });
        Hide();
        // The label's own colour replaces the white default, so that OnUpdate can go back to it
        // after showing expiredTimeColor.
        defaultTimeColor = VipTime.Color;
    }

    protected override void OnShow()
    {
        ZuvanSocial.Instance?.SendGetFriends();
        UpdateDisplay();
    }

    protected override void OnUpdate()
    {
        if (!showing || ZuvanVip.Instance is not { } vip)
            return;
        // An empty text means no limit and keeps the normal colour, while null means expired. 7200
        // seconds left reads as 2 hour, but 3600 is not more than an hour and reads as 60 minutes.
        string? left = vip.GetTime == 0 ? "" : TimeLeftText(vip.GetTimeElapsed - Clock.Now);
        VipTime.Text = left ?? "Expired";
        VipTime.Color = left is null ? expiredTimeColor : defaultTimeColor;
    }

    /// <summary>
    /// A blank cell means that the table has no such level, a dash that the level lacks this bonus.
    /// </summary>
    static string CellText(Vip? column, string bonus) =>
        column is null ? "" : column.bonuses.GetValueOrDefault(bonus)?.Describe() ?? "-";

    void TurnTo(int level)
    {
        // Prev on level 1 passes 0, and Next without a table passes -1; both end at 1.
        levDisplay = Math.Max(level, 1);
        UpdateDisplay();
    }

    void Entitle(Label title, Vip? column, int ownLevel)
    {
        if (column is null)
            return;
        title.Text = column.name;
        title.Color = column.level == ownLevel ? currentLevelTitleColor : defaultTitleColor;
    }
}

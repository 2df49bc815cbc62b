/*
 * Builds the wheel of fate and the daily rewards and adds both windows to the menu. Each builder
 * creates the reward cells, appends them to the window component's list and fills their fields
 * with the pictures and labels it makes. List positions matter throughout, since the claim buttons
 * send a position and not the number they show. Towards places the prizes and also draws the
 * wedges behind them, so that the two agree.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The wheel of fate and the daily rewards.</summary>
static class RewardWindows
{
    const float WheelSize = 512, RingRadius = 198, HubRadius = 128;
    const float PrizeSize = 44, PrizeNameWidth = 84, ChestSize = 40;
    const int Cells = NpcInteraction.WheelOfFateCells;

    static readonly Sprite wheelFace = Sprite.FromSvg(WheelSize, WheelSize, DrawWheel, name: "Wheel");

    public static void AddTo(WorldInterface ui)
    {
        ui.Add(Window<UGUIWheelOfFate>("Wheel of fate", Wheel), MenuEntry.WheelOfFate);
        // The menu's dot is fetched first because every daily cell's own dot takes it as a parent.
        RedDotNotification menuDot = ui.Menu.Dot(MenuEntry.DailyRewards);
        ui.Add(Window<UGUIDailyActivity>("Daily rewards", window => Daily(window, menuDot)), MenuEntry.DailyRewards);
    }

    static SceneObject Wheel(UGUIWheelOfFate window) => Column(
        Picture(wheelFace).Named("Wheel").Size(WheelSize, WheelSize)
            .With(Repeat(Cells, cell => Prize(window, cell)))
            .With(Hub(window).Pinned(Anchor.Center)),
        Chests(window)).Gap(Theme.TightGap);

    static SceneObject Hub(UGUIWheelOfFate window) => Column(
        Icon(Icons.Named("Ticket"), 40).AlignSelf(Align.Center),
        Caption("One ticket a roll").Centered(),
        PrimaryButton("Roll x1", () => window.Roll(1)).Final().Into(out window.rollx1Button),
        Button("Roll x5", () => window.Roll(5)).Final().Into(out window.rollx5Button),
        Tally(out window.totalRollsText),
        Caption("Rolls so far").Centered()).Width(136);

    /// <summary>
    /// Must be called for the cells in rising order from 0: the index sets the place on the ring,
    /// while the place in wheelOfFateRewards comes only from the order of the calls.
    /// </summary>
    static SceneObject Prize(UGUIWheelOfFate window, int index)
    {
        var cell = new UGUIWheelOfFate.WheelOfFateReward();
        window.wheelOfFateRewards.Add(cell);

        // Lifted by half of the name's height, so that picture and name together lie on the ring.
        Vector2 place = Towards(index) * RingRadius + new Vector2(0, Theme.Gap);
        return Element($"Prize {index}").Size(PrizeSize, PrizeSize).Pinned(Anchor.Center, place.X, place.Y).With(
            Picture(Shapes.Panel, Theme.Accent).Named("Highlight").Filling(-6).Into(out cell.activeImage),
            ItemCells.Display(size: PrizeSize).Filling().Into(out cell.uguiItemDisplay),
            Label().FontSize(Theme.SmallestTextSize).Centered().Outlined().Width(PrizeNameWidth)
                .Pinned(Anchor.Top, y: -PrizeSize - 6).Into(out cell.itemNameText));
    }

    static SceneObject Chests(UGUIWheelOfFate window)
    {
        // The targets have to rise and there has to be at least one, because the last serves as
        // the full length of the track.
        IReadOnlyList<int> targets = UGUIWheelOfFate.claimRollButtonsTargets;
        SceneObject track = Gauge(Theme.Accent, 10).Named("Rolls").Into(out window.totalRollsSlider);
        window.totalRollsSlider.Max = targets[^1];
        window.totalRollsSlider.Value = 0;
        SceneObject chests = Element("Chests").Height(ChestSize + 16).With(targets.Select((target, index) =>
        {
            // The chest hangs at its target's share of the track, so a target half as large as the
            // last one lies at 0.5. Without the cast to float, integer division would put all but
            // the last at 0. The button claims by index, not by target.
            SceneObject chest = Column(
                IconButton(Icons.Named("Coffer"), () => window.ClaimRoll(index), ChestSize).Named($"Chest {target}")
                    .AddTo(window.claimRollButtons),
                Caption($"{target}").Centered()).Gap(0).Pinned(new((float)target / targets[^1], Anchor.Top.Y));
            // Puts the chest's own top middle on that point, so that it is centered over its mark
            // on the track.
            chest.Rect.Pivot = Anchor.Top;
            return chest;
        }));
        // The last chest is centered on the track's end and reaches half its size beyond it, hence
        // the padding of 40 / 2 = 20 at the right.
        return Column(chests, track).Gap(2).Padding(new(0, 0, ChestSize / 2, 0));
    }

    /// <summary>Clockwise from the top, in cells.</summary>
    static Vector2 Towards(float cell) => new(MathF.Sin(MathF.Tau * cell / Cells), MathF.Cos(MathF.Tau * cell / Cells));

    static string DrawWheel()
    {
        // The rim's stroke is 4 wide and reaches 2 outwards, so the radius of 256 - 3 = 253 ends
        // at 255 and is not cut off at the picture's edge of 256.
        const float Middle = WheelSize / 2, Rim = Middle - 3;
        // Towards counts y upwards, as the layout does, but SVG counts it downwards, hence the
        // minus. Cell 0 gives "256 3", the top of the wheel.
        static string OnRim(float cell) => $"{Middle + Towards(cell).X * Rim} {Middle - Towards(cell).Y * Rim}";
        static string Disc(float radius, string fill) =>
            $"""<path d="{IconArt.Circle(Middle, Middle, radius)}" fill="{fill}"/>""";

        // Each wedge runs from half a cell before its prize to half a cell after it, so the prize
        // lies on its middle line. The arc's flags ask for the short way round, clockwise, which
        // holds for more than two cells. Colors alternate all the way round only for an even
        // number of cells.
        IEnumerable<string> wedges = Enumerable.Range(0, Cells).Select(cell => IconArt.Tone(
            $"M{Middle} {Middle}L{OnRim(cell - 0.5f)}A{Rim} {Rim} 0 0 1 {OnRim(cell + 0.5f)}Z",
            cell % 2 == 0 ? Theme.Health.Shaded(0.42f) : Theme.Raised));
        // Drawn after the wedges, so that the filled hub covers their tips; the outer disc has no
        // fill and leaves them visible.
        string rims = Disc(Rim, "none") + Disc(HubRadius, $"#{Theme.Well.ToHex()}");
        return $"""{string.Concat(wedges)}<g stroke="#{Theme.Edge.ToHex()}" stroke-width="4">{rims}</g>""";
    }

    static SceneObject Daily(UGUIDailyActivity window, RedDotNotification menuDot) => Column(
        Caption("The longer you play today, the more of these you can claim."),
        EvenRow(UGUIDailyActivity.Thresholds.Select((minutes, position) => DailyCell(window, minutes, position, menuDot))),
        Row(
            Tally(out window.timePlayed),
            Spacer(),
            PrimaryButton("Claim All", () => window.ClaimRewards(UGUIDailyActivity.All)).Disabled()
                .Into(out window.claimAllButton).Into(out window.claimAllButtonText))).Gap(Theme.WindowPadding);

    /// <summary>
    /// The position goes to ClaimRewards and has to match the cell's index in dailyRewards, which
    /// holds because Daily makes the cells in the order of the thresholds. The button and its
    /// caption are two fields filled from one object.
    /// </summary>
    static SceneObject DailyCell(UGUIDailyActivity window, int minutes, int position, RedDotNotification menuDot)
    {
        var cell = new UGUIDailyActivity.DailyActivityReward();
        window.dailyRewards.Add(cell);
        SceneObject card = Card(
            Heading($"{minutes} min").Centered(),
            Stack(
                ItemCells.Display().Into(out cell.uguiItemDisplay),
                Picture(Shapes.Box, Theme.Shade).Filling().Into(out cell.claimedOver),
                Icon(Glyphs.Check, 32).Colored(Theme.Good).Pinned(Anchor.Center).Into(out cell.claimedOverIcon))
                .AlignSelf(Align.Center),
            Button("Claim", () => window.ClaimRewards(position)).MinWidth(88).Disabled()
                .Into(out cell.claimButton).Into(out cell.claimButtonText),
            RedDot().Set<RedDotNotification>(dot => dot.parents.Add(menuDot)).AddTo(window.redDotList));
        // A new cell starts unclaimed, so the shade and the check mark over the item are both
        // switched off.
        cell.claimedOver.Enabled = cell.claimedOverIcon.Enabled = false;
        return card.Named($"Reward {minutes}");
    }

    static SceneObject Tally(out Label text) =>
        Stack(Label().Rich().Bold().Centered().OneLine().Into(out text))
            .Padding(new(Theme.WindowPadding, 0)).Height(28).Sunken();
}

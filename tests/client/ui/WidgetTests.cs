/*
 * Tests single widgets on a bare canvas: lists, badges, carousel, progress bar, ping display and
 * waiting indicator. Place spawns an element under that canvas and returns the wanted component.
 * Tests then call the widget directly or step time, and read its texts, sizes and colours.
 */
using Vorlesk.Content;
using static Vorlesk.Content.Kit;

namespace Zuvan.Tests;

public sealed class WidgetTests : GameTest
{
    readonly SceneObject canvas;

    public WidgetTests() => canvas = ScreenCanvas("Canvas").Spawn();

    [Fact]
    public void AListThatShrinksAndGrowsReusesItsCellsInOrder()
    {
        Numbers list = Place<Numbers>(Bound<Numbers>(numbers => Rows(numbers, Label().AsTemplate().Require<Label>())));
        // Shrinking to 3 and growing back must neither leave surplus cells nor mix up their order
        // or names.
        foreach (int count in new[] { 5, 3, 5 })
        {
            list.count = count;
            list.Refresh();
        }

        Assert.Equal("0 1 2 3 4", string.Join(' ', list.Owner.Children.Select(cell => cell.Require<Label>().Text)));
        Assert.Equal("C0 C1 C2 C3 C4", string.Join(' ', list.cells.Select(cell => cell.Owner.Name)));

        list.ClearAllCells();
        list.count = 2;
        list.Refresh();
        // The child count is read only after a frame, which gives the cleared cells time to leave
        // the list's owner.
        Step();
        Assert.Equal(2, list.Owner.Children.Count);
    }

    [Fact]
    public void BadgesAddUpAndAFirstTimeHintNeverReturns()
    {
        RedDotNotification parent = Place<RedDotNotification>(RedDot());
        RedDotNotification hint = Place<RedDotNotification>(Hinting().Set<RedDotNotification>(dot => dot.parents.Add(parent)));
        // The hint appears by itself within this time and adds one to its parent; ShowDot then
        // adds the parent's own, making 2.
        StepSeconds(2.1f);
        parent.ShowDot();
        Assert.Equal(("1", "2"), (hint.dotsDount!.Text, parent.dotsDount!.Text));

        hint.HideDot();
        RedDotNotification later = Place<RedDotNotification>(Hinting());
        StepSeconds(2.1f);
        // Hiding the hint marks "seenMail" as seen, so a later dot with that key stays off. The
        // parent keeps the one it was given directly.
        Assert.Equal((false, true, false), (hint.red_dot.Enabled, parent.red_dot.Enabled, later.red_dot.Enabled));

        static SceneObject Hinting() => RedDot().Set<RedDotNotification>(dot => dot.playerPref = "seenMail");
    }

    [Fact]
    public void ACarouselSnapsToAnItemAndFollowsItsContent()
    {
        SceneObject items = Row(Repeat(3, _ => Space(200))).Gap(0);
        SimpleCarousel carousel = Place<SimpleCarousel>(ScrollSideways(items, 200).Pinned(Anchor.Center).With<SimpleCarousel>(c =>
        {
            c.scrollRect = c.Require<ScrollView>();
            c.content = items;
            c.selected_item = Place<Label>(Label());
            c.nextButton = Place<Button>(Button("Next"));
            c.previousButton = Place<Button>(Button("Previous"));
        }));
        carousel.MoveToNext();
        StepSeconds(2);
        // Three items of 200 in a view of 200 leave 400 to scroll, so they rest at 0, 0.5 and 1.
        Assert.Equal((0.5f, "2/3"), (carousel.scrollRect.Position, carousel.selected_item.Text));

        // The result is a position, not an index: 0.8 is nearer to 1 than to 0.5.
        Assert.Equal(1, carousel.FindNearestPosition(0.8f));
        items.Children[0].DestroyNow();
        // With one item gone the remaining two rest at 0 and 1, so the positions must be worked
        // out again before moving.
        carousel.InitializePositions();
        carousel.MoveToNext();
        Assert.Equal("2/2", carousel.selected_item.Text);
    }

    [Fact]
    public void AnEmptyProgressBarHasAWidth()
    {
        SliderManager bar = Place<SliderManager>(Bound<SliderManager>(slider =>
            Element().Size(200, 10).Into(out slider.parentSlider).With(Element().Size(50, 10).Into(out slider.sliderBar))));
        // The parent is 200 wide: 1 of 2 gives 100 and 1 of 40 gives 5. Only setSlider keeps a
        // width of 10 for an empty bar.
        Assert.Equal([10, 100, 0, 5], new Action[]
        {
            () => bar.setSlider(0, 0), () => bar.setSlider(1, 2), () => bar.setSliderFloat(0, 0), () => bar.setSliderFloat(1, 40),
        }.Select(set =>
        {
            set();
            return bar.sliderBar.Width;
        }));
    }

    [Fact]
    public void EveryFourthPingShowsTheMean()
    {
        UGUIPing ping = Place<SceneObject>(StatusWidgets.Status()).As<UGUIPing>();
        List<(string?, Color)> shown = [];
        foreach (int sample in new[] { 40, 70, 300, 30, 150 })
        {
            ping.ProcessPing(sample);
            shown.Add((ping.text_display!.Text, ping.signal!.Color));
        }

        // The fourth value is (40 + 70 + 300 + 30) / 4 = 110 in place of the sample 30. The fifth
        // is shown as it came.
        Assert.Equal(
            [("40ms", ping.high_speed), ("70ms", ping.medium_speed), ("300ms", ping.disconnect), ("110ms", ping.medium_speed),
                ("150ms", ping.low_speed)],
            shown);
    }

    [Fact]
    public void AWaitingIndicatorGivesUpCountingFromItsLastAppearance()
    {
        UGUILoadingTimeout waiting = Place<UGUILoadingTimeout>(Bound<UGUILoadingTimeout>(t => Label().Into(out t.errorDisplay)));
        StepSeconds(5);
        waiting.Owner.Active = false;
        waiting.Owner.Active = true;
        // Fourteen seconds have passed in all but only nine since it reappeared, so there is no
        // timeout yet. It comes by eleven, and by thirteen the indicator has switched itself off.
        StepSeconds(9);
        Assert.Equal("", waiting.errorDisplay!.Text);
        StepSeconds(2);
        Assert.Equal("Timeout", waiting.errorDisplay.Text);
        StepSeconds(2);
        Assert.False(waiting.Owner.Active);
    }

    T Place<T>(SceneObject element)
        where T : class => element.Spawn(canvas).As<T>();

    /// <summary>
    /// The smallest list possible: the test sets count and then calls Refresh, and each cell shows
    /// its index.
    /// </summary>
    sealed class Numbers : ZuList<Label>
    {
        public int count;

        public override int NumberOfCells() => count;

        public override void UpdateCell(int index, Label cell) => cell.Text = $"{index}";
    }
}

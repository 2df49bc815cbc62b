/*
 * Checks sliders, toggles and buttons through the events they raise, and the rules by which the
 * simulated player refuses to click. Values set from code and clicks made by Player end up in the
 * same listeners, so the tests collect what was heard and compare it in order.
 */
namespace Zuvan.Engine.Tests;

public sealed class ControlTests : UiTest
{
    [Fact]
    public void SettingAValueAnnouncesRealChangesAtOnceAndToleratesReentry()
    {
        Slider slider = Box("Slider").Add<Slider>(slider =>
        {
            slider.Max = 10;
            slider.WholeNumbers = true;
        });
        List<float> heard = [];
        // The listener changes the value while it is being told of a change. Its own change is
        // announced within the first, and the repeat of 6 is no change, which ends the recursion.
        slider.Changed.Add(value =>
        {
            heard.Add(value);
            slider.Value = MathF.Min(value, 6);
        });

        slider.Value = 2.2f;
        slider.Value = 1.9f;
        slider.Value = 99;
        slider.SetSilently(5);
        slider.Max = 4;
        slider.Value = float.NaN;

        // 2.2 rounds to 2, and 1.9 does too, so it is not heard. 99 is held to 10 and the listener
        // makes it 6. The silent 5 is not heard, but lowering Max pushes it to 4. NaN becomes 0.
        Assert.Equal([2, 10, 6, 4, 0], heard);
    }

    [Fact]
    public void AGroupKeepsOneToggleOnAlsoAmongClones()
    {
        ToggleGroup group = Root.Add<ToggleGroup>();
        // The clone points to the same group, which sits on Root and is not copied with it.
        // Listeners are added after cloning, so each toggle reports under its own name.
        Toggle first = Box("First").Add<Toggle>(toggle => toggle.Group = group), second = first.Clone(Root);
        second.Rect.Offset = new(200, 0);
        List<string> heard = [];
        first.Changed.Add(on => heard.Add($"first {on}"));
        second.Changed.Add(on => heard.Add($"second {on}"));

        Player.Click(first);
        Player.Click(second);
        Player.Click(second);
        // The third click finds the second toggle already on and changes nothing. Turning the
        // first on silently still turns the second off, and that goes unheard too.
        first.SetSilently(true);

        Assert.Equal(["first True", "first False", "second True"], heard);
        Assert.Equal((true, false), (first.Value, second.Value));
    }

    /// <summary>
    /// A disabled component keeps its normal look, whereas one that is not interactable, by itself
    /// or through its group, looks disabled. None of these three clicks.
    /// </summary>
    [Theory]
    [InlineData(true, true, true, ControlState.Hovered, 1)]
    [InlineData(false, true, true, ControlState.Normal, 0)]
    [InlineData(true, false, true, ControlState.Disabled, 0)]
    [InlineData(true, true, false, ControlState.Disabled, 0)]
    public void OnlyAnInteractableButtonLooksLiveAndClicks(
        bool enabled, bool interactable, bool groupAllows, ControlState looks, int clicks)
    {
        var colors = new StateColors(Color.White, Color.Yellow, Color.Red, Color.Grey);
        Button button = Box("Button").Add<Button>(button => button.ShowStateOn(button.Require<Block>(), colors));
        int clicked = 0;
        button.Clicked.Add(() => clicked++);
        button.Enabled = enabled;
        button.Interactable = interactable;
        Root.Add<CanvasGroup>().Interactable = groupAllows;

        Player.Click(Player.PointAt(button));

        Assert.Equal((colors[looks], clicks), (button.Require<Block>().Tint, clicked));
    }

    [Theory]
    [InlineData("covered")]
    [InlineData("clipped")]
    [InlineData("off screen")]
    [InlineData("not shown")]
    [InlineData("bound to nothing")]
    [InlineData("overflows")]
    public void ThePlayerRefusesWhatAPersonCouldNotUse(string fault)
    {
        SceneObject window = Box("Window", width: 300), button = Box("Buy", parent: window).With<Button>();
        if (fault == "covered")
            Box("Other");
        else if (fault is "clipped" or "off screen")
            button.Rect.Offset = new(-20, 0);
        else if (fault == "not shown")
            window.Add<CanvasGroup>().Alpha = 0;
        else if (fault == "overflows")
            Box("Price", 500, width: 20, height: 10).Add<Label>().Text = "Twelve gold pieces";
        window.Add<Clip>().Enabled = fault == "clipped";
        // Without a listener the button would count as bound to nothing, so the other cases need
        // one to reach their own fault.
        if (fault != "bound to nothing")
            button.Require<Button>().Clicked.Add(() => { });

        Assert.Contains(fault, Assert.ThrowsAny<Exception>(() => Player.Click("Window > Buy")).Message);
    }
}

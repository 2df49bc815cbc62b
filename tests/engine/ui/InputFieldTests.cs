/*
 * Checks text editing from the keyboard, clipboard and pointer, and how a field gains and gives up
 * the focus. The constructor builds a focused field whose three events write into one shared list,
 * so a test can compare both their texts and their order. Type and Press feed the simulated input
 * and then step the game, because the field reacts to input during a frame. Text therefore goes to
 * whichever field has the focus at that step.
 */
namespace Zuvan.Engine.Tests;

public sealed class InputFieldTests : GameTest
{
    readonly SceneObject window;
    readonly InputField field;
    readonly List<string> heard = [];

    public InputFieldTests()
    {
        window = SceneObject.Create("Window", Spawn<Canvas>().Owner).With<CanvasGroup>();
        field = AddField(y: 0);
        field.Changed.Add(text => heard.Add($"changed {text}"));
        field.Submitted.Add(text => heard.Add($"submitted {text}"));
        field.EditEnded.Add(text => heard.Add($"ended {text}"));
        field.Focus();
        Step();
    }

    /// <summary>
    /// The bar in the expected text marks the caret. An arrow key without Shift first collapses a
    /// selection to its edge: with "wo" selected, LeftArrow stops behind the t, and Delete then
    /// takes the w. The emoji is two chars and the accented e is two code points, but the caret and
    /// Backspace treat each as one character.
    /// </summary>
    [Theory]
    [InlineData("one two", "Control+LeftArrow", "one |two")]
    [InlineData("one two", "Control+Backspace", "one |")]
    [InlineData("one two", "Home Shift+RightArrow Shift+RightArrow Control+X End Control+V", "e twoon|")]
    [InlineData("one two", "Control+A Control+C RightArrow Control+V", "one twoone two|")]
    [InlineData("one two", "Shift+LeftArrow Shift+LeftArrow LeftArrow Delete", "one t|o")]
    [InlineData("a😀b", "LeftArrow Backspace", "a|b")]
    [InlineData("a😀b", "Home RightArrow RightArrow", "a😀|b")]
    [InlineData("ae\u0301", "Backspace", "a|")]
    [InlineData("", "Backspace Delete LeftArrow RightArrow Control+Backspace", "|")]
    public void KeysEdit(string typed, string keys, string expected)
    {
        Type(typed);
        Press(keys);

        Assert.Equal(expected, field.Text.Insert(field.CaretIndex, "|"));
    }

    /// <summary>
    /// The limit counts chars, and the emoji needs two: with 3 it is dropped whole rather than
    /// split, with 4 it fits. A limit of 0 means none. DigitsOnly keeps 0 to 9 and drops the Arabic
    /// digit. In a single line the break becomes a space and the control character disappears.
    /// </summary>
    [Theory]
    [InlineData("ab😀c", 3, false, "ab")]
    [InlineData("ab😀c", 4, false, "ab😀")]
    [InlineData("-1 2x٣3", 0, true, "123")]
    [InlineData("one\r\ntwo\u0007\n", 0, false, "one two")]
    public void PastingObeysLimitAndFilter(string clipboard, int limit, bool digitsOnly, string expected)
    {
        field.Limit = limit;
        field.DigitsOnly = digitsOnly;
        field.Text = "999";
        Input.Clipboard = clipboard;

        Press("Control+A Control+V");

        Assert.Equal(expected, field.Text);
    }

    [Fact]
    public void APasswordIsNeitherShownNorCopied()
    {
        field.IsPassword = true;
        Type("<b>");
        Press("Control+A Control+X");

        // Cutting a password copies nothing and removes nothing, so all of the text is still
        // there. The label shows one dot for each character and does not read "<b>" as markup.
        Assert.Equal(("<b>", "•••", ""), (field.Text, field.TextLabel.PlainText, Input.Clipboard));
    }

    [Fact]
    public void SettingFromCodeRaisesOnceToleratesReentryAndCanBeSilent()
    {
        // The constructor's listener was added earlier, so it hears "a" before this one raises the
        // change to "A". Setting "A" again is no change, which ends the recursion.
        field.Changed.Add(text => field.Text = text.ToUpperInvariant());

        field.Text = "a";
        field.Text = "A";
        Type("b");
        field.SetTextSilently("quiet");

        Assert.Equal(["changed a", "changed A", "changed Ab", "changed AB"], heard);
        Assert.Equal("quiet", field.TextLabel.Text);
    }

    [Fact]
    public void ReturnLeavesTheFieldSelectedForThatFrameOnly()
    {
        SceneObject? selectedLate = null;
        // This runs within the frame that handles Return, whereas the check after Press sees the
        // state once that frame is over.
        Game.Current.Schedule(FramePhase.Effects, () => selectedLate = UiEvents.Selected);
        field.SetTextSilently("hi");

        Press("Return");

        Assert.Equal(["submitted hi", "ended hi"], heard);
        Assert.Same(field.Owner, selectedLate);
        Assert.Null(UiEvents.Selected);
        Assert.Null(Host.Platform.TextEntryArea);
    }

    [Fact]
    public void AListenerCanKeepTheFocusAfterReturn()
    {
        field.EditEnded.Add(_ => field.Focus());

        Press("Return");
        Type("more");

        Assert.Equal("more", field.Text);
        Assert.NotNull(Host.Platform.TextEntryArea);
    }

    [Fact]
    public void TabSkipsLockedFieldsAndAHiddenWindowGivesUpTheKeyboard()
    {
        // The locked field lies between the other two. Tab passes over it, and from the last field
        // it returns to the first.
        AddField(y: -40).Interactable = false;
        InputField third = AddField(y: -80);

        Press("Tab");
        Assert.True(third.IsFocused && !field.IsFocused);
        Press("Tab");
        Assert.True(field.IsFocused);

        Step();
        window.Require<CanvasGroup>().Alpha = 0;
        Step();
        Assert.Null(UiEvents.Selected);
    }

    [Fact]
    public void ThePointerSelectsInScrolledTextAndAClickElsewhereEndsTheEdit()
    {
        Type(new string('x', 80) + " tail");
        Rect box = field.Rect.ScreenBounds;

        // The text is wider than the field and has scrolled to its end, so the last letter is at
        // the right edge. The drag starts there and goes back past the margin of 4 by another 21
        // pixels, which is the width of "tail".
        Host.Input.MovePointer(new(box.Max.X - 2, box.Center.Y));
        Host.Input.Press(Key.Mouse0);
        Host.Input.MovePointer(new(box.Max.X - 4 - 21, box.Center.Y));
        Host.Input.Release(Key.Mouse0);
        Step(3);
        Assert.Equal("tail", field.SelectedText);

        Host.Input.MovePointer(default);
        Host.Input.Tap(Key.Mouse0);
        Step();
        Assert.StartsWith("ended", heard[^1]);
        Assert.Null(UiEvents.Selected);
    }

    [Fact]
    public void ANumberIsReplacedByWhatIsTypedAfterAClick()
    {
        field.DigitsOnly = true;
        Type("12");
        // The field must lose the focus first, since a click that gives it the focus selects the
        // whole number, while a later one just places the caret.
        UiEvents.Select(null);
        Host.Input.MovePointer(field.Rect.ScreenBounds.Center);
        Host.Input.Tap(Key.Mouse0);
        Step();
        Type("8");
        Assert.Equal("8", field.Text);

        // Another click, once it is no double-click, goes on with that number.
        StepSeconds(1);
        Host.Input.Tap(Key.Mouse0);
        Step();
        Type("5");
        Assert.Equal("85", field.Text);
    }

    [Fact]
    public void AMultiLineFieldTakesReturnAndMovesByLines()
    {
        field.IsMultiLine = true;
        Type("one");
        Press("Return");
        Type("two");
        Press("UpArrow Home");
        Type(">");
        Press("DownArrow End");
        Type("<");

        Assert.Equal(">one\ntwo<", field.Text);
    }

    [Fact]
    public void ACloneOfAFocusedFieldEditsItsOwnText()
    {
        Type("one");
        // The copy is taken while the original is being edited. It must not inherit the focus, nor
        // go on using the original's label.
        InputField copy = field.Owner.Clone(window).Require<InputField>();
        Assert.False(copy.IsFocused);

        copy.Focus();
        Type(" more");

        Assert.Equal(("one", "one more"), (field.TextLabel.Text, copy.TextLabel.Text));
    }

    InputField AddField(float y)
    {
        SceneObject element = SceneObject.Create("Field", window).With<Image>();
        element.Rect.Size = new(200, 30);
        element.Rect.Offset = new(0, y);
        return InputField.AddTo(element, 4);
    }

    void Type(string text)
    {
        Host.Input.Type(text);
        Step();
    }

    void Press(string chords)
    {
        // Each chord gets a frame of its own. "Control+X" becomes LeftControl and X, pressed in
        // that order, so that the modifier is already down. Both are released before the step, and
        // the press must still count. A name that is not a Key makes Enum.Parse throw.
        foreach (string chord in chords.Split(' '))
        {
            var keys = chord.Split('+')
                .Select(name => Enum.Parse<Key>(name is "Control" or "Shift" ? $"Left{name}" : name)).ToList();
            keys.ForEach(Host.Input.Press);
            keys.ForEach(Host.Input.Release);
            Step();
        }
    }
}

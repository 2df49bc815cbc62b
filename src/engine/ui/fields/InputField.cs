using System.Diagnostics.CodeAnalysis;

namespace Zuvan.Engine;

/// <summary>A box that the player types in. <see cref="AddTo"/> builds one with its labels.</summary>
public sealed partial class InputField : Control, ISelectable
{
    const char PasswordDot = '•';
    const float BlinkSeconds = 0.53f;

    // The clip is this much wider than the text on both sides, so that a caret at either end is seen.
    const float CaretRoom = 2;

    /// <summary>Shows the text. Its font, colour and alignment are the field's.</summary>
    public Label TextLabel = null!;

    /// <summary>Shown while the field is empty.</summary>
    public Label Placeholder = null!;

    readonly TextEditor editor = new();

    [Transient]
    float lastActionTime;

    [Transient]
    Routine? editing;

    /// <summary>A double-click selects a word.</summary>
    public InputField() => CountsEachClick = true;

    /// <summary>Text that is set from code is taken as it is, whatever the limit and the filter.</summary>
    [AllowNull]
    public string Text
    {
        get => editor.Text;
        set => Edit(() => SetTextSilently(value));
    }

    public bool IsPassword
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    public bool IsMultiLine
    {
        get;
        set
        {
            field = TextLabel.Wraps = Placeholder.Wraps = value;
            TextLabel.Align = Placeholder.Align = value ? TextAlign.TopLeft : TextAlign.Left;
        }
    }

    public bool DigitsOnly { get; set; }

    /// <summary>The most that can be typed, in 16-bit units; 0 for no limit.</summary>
    public int Limit { get; set; }

    public Color SelectionColor { get => Marks.Color; set => Marks.Color = value; }

    /// <summary>The text changed, by typing or from code.</summary>
    public Signal<string> Changed { get; } = new();

    /// <summary>Return was pressed. <see cref="EditEnded"/> follows.</summary>
    public Signal<string> Submitted { get; } = new();

    /// <summary>The player left the field, in whatever way.</summary>
    public Signal<string> EditEnded { get; } = new();

    public Signal EditBegan { get; } = new();

    [field: Transient]
    public bool IsFocused { get; private set; }

    /// <summary>Setting it clamps, and drops the selection.</summary>
    public int CaretIndex
    {
        get => editor.Caret;
        set => Edit(() => editor.MoveTo(value));
    }

    public string SelectedText => editor.Selection;

    bool ISelectable.CanBeSelected => IsInteractable;

    protected override bool IsHeld => IsFocused;

    Caret Marks => TextLabel.Require<Caret>();

    /// <summary>
    /// Makes an element a field, with its text inside the padding. The element's own image is the field's background.
    /// </summary>
    public static InputField AddTo(SceneObject element, Insets padding)
    {
        var area = new SceneObject("Text area").With<Clip>();
        var text = new SceneObject("Text").With<Caret>(caret => caret.Color = Color.White.WithAlpha(0.3f));
        var placeholder = new SceneObject("Placeholder");
        area.With(placeholder, text).Rect.IgnoreLayout = true;
        element.With(area);
        area.Rect.Fill(padding with { Left = padding.Left - CaretRoom, Right = padding.Right - CaretRoom });
        placeholder.Rect.Fill(new(CaretRoom, 0));
        text.Rect.Fill(new(CaretRoom, 0));
        return element.Add(new InputField
        {
            TextLabel = text.Add(new Label { Wraps = false, CatchesPointer = false, Scroll = Vector2.Zero }),
            Placeholder = placeholder.Add(new Label { Wraps = false, CatchesPointer = false }),
        });
    }

    public void SetTextSilently(string? text)
    {
        if ((text ?? "") == editor.Text)
            return;
        editor.Set(text ?? "");
        Show();
    }

    /// <summary>Takes the keyboard, with the caret after the text. A field that has it already is left as it is.</summary>
    public void Focus()
    {
        if (IsFocused || !IsInteractable || !Owner.ActiveInHierarchy)
            return;
        focusedInFrame = Clock.Frame;
        editor.MoveTo(Text.Length);
        UiEvents.Select(Owner);
        BeginEditing();
    }

    /// <summary>Gives the keyboard up, if the field has it.</summary>
    public void Unfocus()
    {
        if (UiEvents.Selected == Owner)
            UiEvents.Select(null);
    }

    public void SelectAll() => Edit(() => editor.Select(0, Text.Length));

    void ISelectable.OnSelected() => BeginEditing();

    void ISelectable.OnDeselected() => EndEditing();

    protected override void OnEnable()
    {
        base.OnEnable();

        // Selected from a creation callback, before the field could hear of it.
        if (UiEvents.Selected == Owner)
            BeginEditing();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        EndEditing();
        Unfocus();
    }

    void BeginEditing()
    {
        if (IsFocused || !IsRunning || UiEvents.Selected != Owner)
            return;
        IsFocused = true;
        editing = StartRoutine(WhileEditing());
        RefreshState();
        Show();
        EditBegan.Raise();
    }

    void EndEditing(bool submitted = false)
    {
        if (!IsFocused)
            return;
        IsFocused = false;
        editing?.Stop();
        Game.Current.Platform.TextEntryArea = null;
        RefreshState();
        Show();
        string text = Text;
        if (submitted)
            Submitted.Raise(text);

        // What is half typed when the scene goes is not meant to be taken.
        if (!IsDying)
            EditEnded.Raise(text);
    }

    IEnumerator<Wait> WhileEditing()
    {
        bool wasSeen = false;
        while (true)
        {
            Game.Current.Platform.TextEntryArea = Rect.ScreenBounds;
            Marks.IsLit = (Clock.Real - lastActionTime) % (2 * BlinkSeconds) < BlinkSeconds;
            yield return Wait.Frame;

            // A window is hidden by its alpha alone, and must not keep the keyboard then. One that fades in may take it early.
            bool isSeen = CanvasGroup.AlphaOf(Owner) > 0;
            if (!IsInteractable || (!isSeen && (wasSeen || Clock.Real - lastActionTime > BlinkSeconds)))
            {
                Unfocus();
                yield break;
            }

            wasSeen |= isSeen;
            ScrollToCaret(onlyIfResized: true);
        }
    }

    /// <summary>Runs a change, shows its result, and announces it if the text is no longer the same.</summary>
    void Edit(Action change)
    {
        string before = Text;
        change();
        Show();
        if (Text != before)
            Changed.Raise(Text);
    }

    void Show()
    {
        if (!TextLabel.Alive || !Placeholder.Alive || TextLabel.Get<Caret>() is not { } marks)
            return;
        TextLabel.Text = IsPassword ? new string(PasswordDot, Text.Length) : Text;
        Placeholder.Enabled = Text.Length == 0;
        marks.Span = IsFocused ? (editor.Start, editor.End) : null;
        marks.IsLit = true;
        if (IsFocused)
        {
            lastActionTime = Clock.Real;
            ScrollToCaret();
        }
        else
        {
            TextLabel.Scroll = Vector2.Zero;
        }
    }
}

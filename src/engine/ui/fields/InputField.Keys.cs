/*
 * Turns the keyboard events that UiEvents hands to the selected object into edits, caret moves and
 * changes of focus. OnKeyboard picks the action; what touches the text or caret runs inside Edit,
 * which shows the result and raises Changed only if the text differs. TargetOf, Neighbour and
 * IndexFromCaret only work out an index, and the editor does the moving.
 */
namespace Zuvan.Engine;

public sealed partial class InputField
{
    [Transient]
    int focusedInFrame = -1;

    void ISelectable.OnKeyboard(InputEvent typed)
    {
        // After Leave the object stays selected until the frame ends, so further events still
        // arrive here and are dropped.
        if (!IsFocused || !IsInteractable)
            return;
        bool shift = typed.Modifiers.HasFlag(Modifiers.Shift);
        switch (typed.Key)
        {
            // Must come before the submitting case, or a multi-line field could never take a line
            // break. In a single-line field a repeated Return matches neither case and ends in
            // Press, where it has no effect.
            case Key.Return or Key.KeypadEnter when IsMultiLine:
                Type("\n");
                break;

            // The very press that made the game focus the field must not send it off again.
            case Key.Return or Key.KeypadEnter when typed.Kind == InputKind.Press && focusedInFrame != Clock.Frame:
                Leave(submitted: true);
                break;
            case Key.Escape:
                Leave(submitted: false);
                break;
            case Key.Tab:
                FocusNeighbour(shift ? -1 : 1);
                break;
            case Key.None:
                Type(typed.Text ?? "");
                break;
            default:
                Edit(() => Press(typed.Key, typed.Modifiers, shift));
                break;
        }
    }

    void Type(string text) => Edit(() => Insert(text));

    void Insert(string text)
    {
        // When the filter leaves nothing, the editor is not called, so a rejected character does
        // not replace the selection.
        if (TextEditor.Filter(text, DigitsOnly, IsMultiLine) is { Length: > 0 } taken)
            editor.Insert(taken, Limit);
    }

    /// <summary>
    /// The order of the branches matters. A plain arrow with a selection goes to its edge before
    /// TargetOf can step by a character: with 2 to 5 selected, Left gives 2 and Right gives 5.
    /// Plain letters fall through, as their text arrives in an event of its own.
    /// </summary>
    void Press(Key key, Modifiers modifiers, bool shift)
    {
        // Some keyboards report AltGr as Control with Alt, and type letters with it.
        bool command = (modifiers & ~Modifiers.Shift) is Modifiers.Control or Modifiers.Command;
        // Control with Alt is no command, yet still moves by words because of Alt.
        bool byWord = command || modifiers.HasFlag(Modifiers.Alt);
        if (command && key == Key.A)
            editor.Select(0, Text.Length);
        else if (command && key is Key.C or Key.X)
            CopySelection(cut: key == Key.X);
        else if ((command && key == Key.V) || (shift && key == Key.Insert))
            Insert(Input.Clipboard);
        else if (key is Key.Backspace or Key.Delete)
            editor.EraseTo(Neighbour(forward: key == Key.Delete, byWord));
        else if (key is Key.LeftArrow or Key.RightArrow && editor.Start < editor.End && !shift && !byWord)
            editor.MoveTo(key == Key.LeftArrow ? editor.Start : editor.End);
        else if (TargetOf(key, byWord) is { } target)
            editor.MoveTo(target, selecting: shift);
    }

    void CopySelection(bool cut)
    {
        if (IsPassword || editor.Start == editor.End)
            return;
        Input.Clipboard = editor.Selection;
        if (cut)
            editor.Insert("");
    }

    /// <summary>
    /// Null means that the key does not move the caret. In a multi-line field, Home and End look
    /// one label width to the side on the caret's own line, and reach the ends of the whole text
    /// only with a word modifier.
    /// </summary>
    int? TargetOf(Key key, bool far) => key switch
    {
        Key.LeftArrow or Key.RightArrow => Neighbour(forward: key == Key.RightArrow, far),
        Key.Home => IsMultiLine && !far ? IndexFromCaret(-TextLabel.Rect.Width, lines: 0) : 0,
        Key.End => IsMultiLine && !far ? IndexFromCaret(TextLabel.Rect.Width, lines: 0) : Text.Length,
        Key.UpArrow when IsMultiLine => IndexFromCaret(0, lines: 1),
        Key.DownArrow when IsMultiLine => IndexFromCaret(0, lines: -1),
        _ => null,
    };

    // Moving by words would give away where a password has its spaces.
    int Neighbour(bool forward, bool byWord) => (forward, byWord) switch
    {
        (true, true) => IsPassword ? Text.Length : editor.WordAfter(editor.Caret),
        (false, true) => IsPassword ? 0 : editor.WordBefore(editor.Caret),
        (true, false) => editor.CharacterAfter(editor.Caret),
        (false, false) => editor.CharacterBefore(editor.Caret),
    };

    /// <summary>
    /// Y grows upwards, so a positive count of lines goes up. With a caret 20 high and a line
    /// spacing of 1.2, one line down is a step of -24.
    /// </summary>
    int IndexFromCaret(float right, int lines)
    {
        Rect caret = TextLabel.CaretBox(editor.Caret);
        return TextLabel.IndexAt(caret.Center + new Vector2(right, lines * caret.Height * TextLabel.LineSpacing));
    }

    /// <summary>Stops editing, but stays selected until the frame ends, so that the game does not act on the same key.</summary>
    void Leave(bool submitted)
    {
        StartRoutine(DeselectLater());
        EndEditing(submitted);

        IEnumerator<Wait> DeselectLater()
        {
            // A handler of Submitted or EditEnded may call Focus in the meantime, and the field
            // then keeps the keyboard.
            yield return Wait.EndOfFrame;
            if (!IsFocused)
                Unfocus();
        }
    }

    /// <summary>Goes round the fields that can be seen in the same window, which is the outermost group.</summary>
    void FocusNeighbour(int step)
    {
        // Each group found on the way up replaces the last, so the outermost one below the root
        // canvas wins.
        SceneObject? window = null;
        for (SceneObject? next = Owner.Parent; next is not null && next.Get<Canvas>() is not { IsRoot: true }; next = next.Parent)
            window = next.Get<CanvasGroup>() is null ? window : next;
        // This field passes the filter whatever its state, so IndexOf finds it and the list is not
        // empty.
        List<InputField> fields = (window ?? Owner.Root).GetAllInChildren<InputField>()
            .FindAll(other => other == this || (other.IsRunning && other.IsInteractable && CanvasGroup.AlphaOf(other.Owner) > 0));
        // Adding the count keeps the index from going negative: from the first of 3 fields, a step
        // of -1 gives (0 - 1 + 3) % 3 = 2.
        InputField neighbour = fields[(fields.IndexOf(this) + step + fields.Count) % fields.Count];
        if (neighbour == this)
            return;
        UiEvents.Select(neighbour.Owner);
        neighbour.SelectAll();
    }
}

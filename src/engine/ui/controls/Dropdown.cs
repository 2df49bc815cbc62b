namespace Zuvan.Engine;

/// <summary>One of a list of options, by index.</summary>
public sealed class Dropdown : ValueControl<int>, IClickHandler
{
    const float PopupGap = 2;

    static readonly GameLocal<Dropdown?> opened = new();

    string[] options = [];

    public Label? Caption { get; set; }

    /// <summary>
    /// An inactive child that holds the list. It needs a canvas with an order, to lie above all else, and a hit area that
    /// covers the screen: a click anywhere then bubbles up to the drop-down, which closes.
    /// </summary>
    public SceneObject Popup { get; set; } = null!;

    public ScrollView List { get; set; } = null!;

    /// <summary>The template of a row, with a label below it.</summary>
    public Toggle Row { get; set; } = null!;

    /// <summary>Setting them keeps the index where it can, and raises no change.</summary>
    public IReadOnlyList<string> Options
    {
        get => options;
        set
        {
            options = [.. value];
            Close();
            SetSilently(Value);
        }
    }

    /// <summary>The text of the chosen option; empty when there are none.</summary>
    public string Text => Value < options.Length ? options[Value] : "";

    public bool IsOpen => Popup is { Active: true };

    /// <summary>While a list is open, Escape is meant for that, and closes it.</summary>
    public static bool IsAnyOpen => opened.Value is not null;

    protected override bool IsHeld => base.IsHeld || IsOpen;

    public void OnClick(PointerEvent pointer)
    {
        if (IsOpen)
        {
            // A click beside the list only puts that away, and the next is meant for what lies there.
            UiEvents.ExpectChange();
            Close();
        }
        else if (pointer.IsLeft)
        {
            Open();
        }
    }

    public void Open()
    {
        if (IsOpen || !IsRunning || !IsInteractable || options.Length == 0)
            return;
        List.Content.Owner.DestroyChildrenNow();
        Toggle[] rows = [.. options.Select(AddRow)];
        Popup.Active = true;
        opened.Value = this;
        Hang(below: true);
        if (Popup.Rect.ScreenBounds.Y < 0)
            Hang(below: false);
        List.Reveal(rows[Value].Rect);
        RefreshState();
        StartRoutine(CloseWhenDismissed());
    }

    public void Close()
    {
        Popup?.Active = false;
        if (opened.Value == this)
            opened.Value = null;
        RefreshState();
    }

    protected override int Coerce(int value) => Math.Clamp(value, 0, Math.Max(options.Length - 1, 0));

    protected override void ShowValue() => Caption?.Text = Text;

    protected override void OnDisable()
    {
        base.OnDisable();
        Close();
    }

    Toggle AddRow(string option, int index)
    {
        Toggle row = Row.Clone(List.Content.Owner);
        row.Owner.Name = option;
        row.Owner.GetInChildren<Label>()?.Text = option;
        row.SetSilently(index == Value);
        row.Changed.Add(_ =>
        {
            Close();
            Value = index;
        });
        return row;
    }

    void Hang(bool below)
    {
        UiRect popup = Popup.Rect;
        float edge = below ? 0 : 1;
        popup.Pivot = new(0.5f, 1 - edge);
        popup.Span(new(0, edge), new(1, edge));
        popup.Offset = new(0, below ? -PopupGap : PopupGap);
        popup.InvalidateLayout();
        popup.LayOutNow();
    }

    IEnumerator<Wait> CloseWhenDismissed()
    {
        yield return Wait.Until(() =>
            !IsOpen || !IsInteractable || CanvasGroup.AlphaOf(Owner) <= 0 || Input.WasPressed(Key.Escape));
        Close();
    }
}

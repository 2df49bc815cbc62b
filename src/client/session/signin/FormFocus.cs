namespace Zuvan;

/// <summary>
/// Keeps the keyboard in a form whenever nothing covers it, so that it can be filled in without the mouse. After a dialog the
/// caret is back in the field that it left.
/// </summary>
public sealed class FormFocus : Component
{
    List<InputField> fields = [];
    InputField? lastUsed;

    protected override void OnStart() => fields = Owner.GetAllInChildren<InputField>();

    protected override void OnLateUpdate()
    {
        lastUsed = CanvasGroup.AlphaOf(Owner) > 0 ? fields.Find(static input => input.IsFocused) ?? lastUsed : null;
        if ((lastUsed ?? fields.FirstOrDefault()) is not { } field)
            return;

        // What came up or went in this frame counts already, or the next key would go astray.
        Canvas.LayOutAll();
        if (IsUncovered(field))
            field.Focus();
        else
            field.Unfocus();
    }

    static bool IsUncovered(InputField field) =>
        UiEvents.TopAt(field.Owner.Rect.ScreenBounds.Center)?.GetInParents<InputField>() == field;
}

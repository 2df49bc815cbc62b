namespace Zuvan;

/// <summary>
/// The message box of the screens before the world. Whoever shows it activates its object, and owns its buttons' handlers.
/// </summary>
public sealed class UGUIDialogPopup : Component
{
    public Label textElement = null!;
    public Button okButton = null!;
    public Button? yesButton, noButton;

    /// <summary>The frame in which OK got the focus, so that the Return which caused the message does not dismiss it.</summary>
    int? focusedInFrame;

    public void ShowDialogPopup(string text, bool showButton) => Fill(text, acknowledge: showButton, ask: false);

    public void ShowDialogOptionPopup(string text) => Fill(text, acknowledge: false, ask: true);

    protected override void OnUpdate()
    {
        if (Clock.Frame > focusedInFrame && (Hotkeys.WasPressed(Key.Return) || Hotkeys.WasPressed(Key.KeypadEnter)))
            okButton.Click();
    }

    void Fill(string text, bool acknowledge, bool ask)
    {
        textElement.Text = text;
        okButton.Owner.Active = acknowledge;
        yesButton?.Owner.Active = ask;
        noButton?.Owner.Active = ask;

        // It may take the place of a message whose OK is just being pressed.
        Owner.GetOrAdd<CanvasGroup>().GuardAgainstHaste();

        // Only input fields can be selected, so the focus on OK is the keyboard taken from them and Return heard here.
        focusedInFrame = acknowledge ? Clock.Frame : null;
        if (acknowledge)
            UiEvents.Select(null);
    }
}

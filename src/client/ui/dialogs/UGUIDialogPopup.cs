namespace Zuvan;

/// <summary>
/// The message box of the screens before the world. Whoever shows it activates its object, and owns its buttons' handlers.
/// </summary>
public sealed class UGUIDialogPopup : Component
{
    /// <summary>The message of a shorter wait would only flash up.</summary>
    const float ShortestWaitShown = 0.15f;

    /// <summary>Enough for the pointer to hit it.</summary>
    const float UnseenAlpha = 0.01f;

    public Label textElement = null!;
    public Button okButton = null!;
    public Button? yesButton, noButton;

    /// <summary>The frame in which OK got the focus, so that the Return which caused the message does not dismiss it.</summary>
    int? focusedInFrame;

    bool isWait;
    float openedAt;
    int? closedInFrame;

    CanvasGroup Group => Owner.GetOrAdd<CanvasGroup>();

    public void ShowDialogPopup(string text, bool showButton) => Fill(text, acknowledge: showButton, ask: false);

    public void ShowDialogOptionPopup(string text) => Fill(text, acknowledge: false, ask: true);

    protected override void OnEnable()
    {
        // A message that takes the place of another one has not just come up.
        if (Clock.Frame != closedInFrame)
            openedAt = Clock.Real;
    }

    protected override void OnDisable() => closedInFrame = Clock.Frame;

    protected override void OnUpdate()
    {
        ShowUnlessBrief();
        if (Clock.Frame > focusedInFrame && (Hotkeys.WasPressed(Key.Return) || Hotkeys.WasPressed(Key.KeypadEnter)))
            okButton.Click();
    }

    void Fill(string text, bool acknowledge, bool ask)
    {
        textElement.Text = text;
        okButton.Owner.Active = acknowledge;
        yesButton?.Owner.Active = ask;
        noButton?.Owner.Active = ask;
        isWait = !acknowledge && !ask;
        ShowUnlessBrief();

        // It may take the place of a message whose OK is just being pressed.
        Group.GuardAgainstHaste();

        // Only input fields can be selected, so the focus on OK is the keyboard taken from them and Return heard here.
        focusedInFrame = acknowledge ? Clock.Frame : null;
        if (acknowledge)
            UiEvents.Select(null);
    }

    void ShowUnlessBrief() => Group.Alpha = isWait && Clock.Real < openedAt + ShortestWaitShown ? UnseenAlpha : 1;
}

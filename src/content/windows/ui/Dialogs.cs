/*
 * Builds the two kinds of dialog: a confirmation window in the layer for questions, and a popup
 * that a screen places over itself. The confirmation is wired to its panel's own methods, while
 * the popup runs the actions its caller passes in. Without a yes action the popup gets neither Yes
 * nor No, a given no action is ignored, and those two button fields stay unset.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

public static class Dialogs
{
    /// <summary>
    /// Shared by the confirmation and the popup.
    /// </summary>
    const float Width = 380;

    public static void AddTo(WorldInterface ui) => ui.Add(Confirmation(), WindowLayer.Questions);

    /// <summary>
    /// OK and Yes both call YesClicked. OK starts inactive, so the panel opens as a question unless
    /// it swaps the buttons.
    /// </summary>
    public static SceneObject Confirmation() => Window<UGUIConfirmationPanel>("Confirm", Size(Width), panel => Column(
        Message().Into(out panel.confirmationText),
        Row(
            Label().Named("Countdown").Muted().Grow().Into(out panel.countdownText),
            Button("Cancel", panel.CancelClicked).Final().Into(out panel.cancelButton),
            PrimaryButton("OK", panel.YesClicked).Inactive().Into(out panel.okButton),
            PrimaryButton("Yes", panel.YesClicked).Final().Into(out panel.yesButton))).Gap(Theme.WindowPadding))
        .Translated();

    /// <summary>An inactive message box over its whole parent. Its buttons do only what they are given.</summary>
    public static SceneObject Popup(Action? ok = null, Action? yes = null, Action? no = null) => Bound<UGUIDialogPopup>(popup =>
        Modal(Panel(
            Message().Rich().Into(out popup.textElement),
            Row([PrimaryButton("OK", ok).Into(out popup.okButton), .. Answers(popup, yes, no)]).Justified(Align.Center))
            .Width(Width).Padding(2 * Theme.Gap)).Named("Dialog").Inactive());

    // A screen that asks no questions has no use for them.
    static SceneObject[] Answers(UGUIDialogPopup popup, Action? yes, Action? no) => yes is null
        ? []
        :
        [
            Button("No", no).Inactive().Into(out popup.noButton),
            PrimaryButton("Yes", yes).Final().Inactive().Into(out popup.yesButton),
        ];

    static SceneObject Message() => Paragraph().Named("Message").Centered().MinHeight(48);
}

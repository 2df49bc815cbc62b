/*
 * Shows one mail as a row of the list; a click makes it Mailing's SelectedMail, and the highlight
 * follows when the row is next filled.
 */
namespace Zuvan;

public sealed class UGUIMailListEntry : Component
{
    public Label senderText = null!, subjectText = null!;
    public SceneObject selectedImage = null!;
    public Image unreadMark = null!;

    MailEntry? entry;

    /// <summary>
    /// Without the null test, an unfilled row would match when no mail is selected.
    /// </summary>
    public bool selected => entry is not null && entry == Mailing.Required.SelectedMail;

    public void SetMailEntryDetails(MailEntry entry)
    {
        this.entry = entry;
        senderText.Text = entry.senderName;
        subjectText.Text = entry.subject == "" ? "No topic" : entry.subject;
        selectedImage.Active = selected;
        unreadMark.Enabled = !entry.read;
    }

    public void MailEntryClicked() => Mailing.Required.SelectedMail = entry;

    public void HideTooltip() => UGUITooltip.Instance?.Hide();
}

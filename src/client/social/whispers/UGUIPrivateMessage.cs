/*
 * Keeps only the partner's name and looks the conversation up by it in ZuvanSocial.privateMessage,
 * so the seen state outlives the row. Clicks go through the whisper controller, which redraws the
 * list.
 */
namespace Zuvan;

/// <summary>A row of the list of conversations.</summary>
public sealed class UGUIPrivateMessage : Component
{
    public Label senderLabel = null!, messageLabel = null!;
    public Image unseenMark = null!;
    public SceneObject selectedMark = null!;

    public string PlayerName { get; private set; } = "";

    public bool IsSeen
    {
        // With no conversation under the name, this reads false and setting it does nothing.
        get => Conversation?.IsSeen == true;
        set => Conversation?.IsSeen = value;
    }

    Conversation? Conversation => ZuvanSocial.privateMessage.GetValueOrDefault(PlayerName);

    public void UpdatePrivateMessage(string? playerName, string? lastMessage)
    {
        // The name is set before the mark below, because IsSeen looks up by it.
        senderLabel.Text = PlayerName = playerName ?? "";
        messageLabel.Text = lastMessage;
        unseenMark.Enabled = !IsSeen;
    }

    public void PrivateMessageClicked()
    {
        Open();
        UGUIWhisperController.Instance?.playerMessage.Focus();
    }

    public void Open()
    {
        // Comes before SelectMessage, whose redraw of the list reads it for the unseen marks.
        IsSeen = true;
        UGUIWhisperController.Instance?.SelectMessage(this);
    }

    public void DeletePrivateMessage() => UGUIWhisperController.Instance?.DeletePrivateMessage(this);
}

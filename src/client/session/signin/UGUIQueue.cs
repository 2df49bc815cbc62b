/*
 * Opens the queue panel on each LoginQueue event and closes it on a login response or a world
 * error.
 */
namespace Zuvan;

/// <summary>Tells the player their place in the login queue.</summary>
public sealed class UGUIQueue : Component
{
    public SceneObject queuePanel = null!;
    public Label countText = null!, messageText = null!;

    protected override void OnCreate()
    {
        this.Listen(ClientEvents.LoginQueue, arguments => ShowPlace(arguments[0], arguments[1]));
        this.Listen(ClientEvents.WorldError, Hide);
        this.Listen(ClientEvents.LoginResponse, Hide);
    }

    void Hide() => queuePanel.Active = false;

    void ShowPlace(string place, string message)
    {
        queuePanel.Active = true;
        // A place of "5" reads "You are 5"; an empty one clears the label while the message still
        // shows.
        countText.Text = place == "" ? "" : $"You are {place}";
        messageText.Text = message;
    }
}

/*
 * Keeps the label disabled until a players_online_update message brings a count; a message without
 * one changes nothing.
 */
namespace Zuvan;

public sealed class UGUIPlayersOnline : Component
{
    public Label playersOnline = null!;

    protected override void OnStart()
    {
        playersOnline.Enabled = false;
        this.ListenToServer("players_online_update", ShowCount);
    }

    void ShowCount(Props props)
    {
        if (props.TryGetValue("count", out object? count))
            playersOnline.ShowText($"<sprite=21> {count}");
    }
}

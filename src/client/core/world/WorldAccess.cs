namespace Zuvan;

/// <summary>
/// The world that the server admits the player to, and their rights there, for servers that speak of them. The client itself
/// does not register the handler.
/// </summary>
public sealed class WorldAccess(IWorldManager world)
{
    public int RequestedWorld { get; private set; } = -1;

    public bool IsAdmin { get; private set; }

    public bool IsDeveloper { get; private set; }

    public void HandleWorldAccessResponse(ExtensionMessage message)
    {
        Props props = message.Properties;
        switch (props.String(ExtensionMessage.SubtypeKey, null))
        {
            case "world_access_response":
                RequestedWorld = props.Int("world");
                EnterWorld();
                break;
            case "world_developer_response":
                IsDeveloper = props.Bool("isDeveloper");
                IsAdmin = props.Bool("isAdmin");
                break;
        }
    }

    public void EnterWorld() => NetworkAPI.Send("zv.ENTER_WORLD", ("senderOid", world.PlayerId), ("world", RequestedWorld));
}

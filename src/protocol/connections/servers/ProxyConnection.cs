using System.Net;
using System.Net.Sockets;

namespace Zuvan;

/// <summary>The world proxy, which carries the game itself: world messages in both directions.</summary>
public sealed class ProxyConnection(IWorldManager worldManager, HandlerContext context) : IDisposable
{
    readonly ConnectionSlot<IMessageHandler> messageHandlerWorld = new();

    /// <summary>The last message could not be sent, and the log says so.</summary>
    volatile bool isDroppingMessages;

    /// <summary>Whether the next world connection is made over TCP instead of reliable UDP.</summary>
    public bool UseTCP { get; set; }

    public long PacketsSentCounter => messageHandlerWorld.Current?.PacketsSentCounter ?? 0;
    public long PacketsReceivedCounter => messageHandlerWorld.Current?.PacketsReceivedCounter ?? 0;
    public long BytesSentCounter => messageHandlerWorld.Current?.BytesSentCounter ?? 0;
    public long BytesReceivedCounter => messageHandlerWorld.Current?.BytesReceivedCounter ?? 0;
    public MessageFlow Flow => messageHandlerWorld.Current?.Flow ?? default;

    public NetworkHelperStatus Connect(string host, int port) =>
        Dialer.ConnectTwice(() => RdpWorldConnect(host, port), messageHandlerWorld.Attempt);

    public NetworkHelperStatus RdpWorldConnect(string host, int port)
    {
        ZuvanLogger.LogInfoMessage($"Connecting to rdp world server at {host}:{port}");
        CancellationToken attempt = messageHandlerWorld.Attempt;
        try
        {
            if (Dialer.GetIPv4Address(host, attempt) is not { } address)
                ZuvanLogger.LogWarning($"No valid IPv4 address for {host}");
            else if (messageHandlerWorld.Hold(OpenWorldConnection(new IPEndPoint(address, port), attempt), attempt))
                return NetworkHelperStatus.Success;
        }
        catch (Exception e)
        {
            if (messageHandlerWorld.Hold(null, attempt))
            {
                ZuvanLogger.LogWarning($"Exception connecting to rdp world server {host}:{port}:{e}");
                ZuvanLogger.LogError($"Failed to connect to rdp world server at {host}:{port}");
            }
        }

        return NetworkHelperStatus.WorldConnectFailure;
    }

    public NetworkHelperStatus RdpLogin(OID characterId, string version, byte[] token)
    {
        SendMessage(new AuthorizedLoginMessage { CharacterId = characterId, ClientVersion = version, WorldToken = token });
        return NetworkHelperStatus.Success;
    }

    public void RdpWorldDisconnect()
    {
        if (!messageHandlerWorld.Close())
            ZuvanLogger.LogDebugMessage("messageHandlerWorld is null");
    }

    /// <summary>
    /// Sends a message as the player. It is dropped unless there is a world connection and the scene is loaded.
    /// </summary>
    public void SendMessage(BaseWorldMessage message)
    {
        const string Dropped = "No message handler found to send message";
        message.Oid = worldManager.PlayerId;
        if (messageHandlerWorld.Current is { } world && worldManager.SceneLoaded)
            SendOrDrop(world, message);
        else if (message is SceneLoadedMessage) // The scenes before the world have nobody to tell.
            ZuvanLogger.LogDebugMessage(Dropped);
        else
            ZuvanLogger.LogWarning(Dropped);
    }

    public void Dispose() => messageHandlerWorld.Dispose();

    // A connection that was reset reports that by itself, and one that stays full is noticed by the watchdogs.
    void SendOrDrop(IMessageHandler world, BaseWorldMessage message)
    {
        try
        {
            world.SendMessage(message.CreateMessage());
            isDroppingMessages = false;
        }
        catch (RdpLostException e)
        {
            ZuvanLogger.LogDebugMessage($"A message came too late for the world server: {e.Message}");
        }
        catch (Exception e) when (e is RdpException or SocketException)
        {
            if (!isDroppingMessages)
                ZuvanLogger.LogWarning($"Messages to the world server are being dropped: {e.Message}");
            isDroppingMessages = true;
        }
    }

    IMessageHandler OpenWorldConnection(IPEndPoint proxy, CancellationToken attempt)
    {
        var dispatcher = new DefragmentingMessageDispatcher(context.AdjustTimestamp);
        HandlerContext abandonable = context with { Abandoned = attempt };
        IMessageHandler handler = UseTCP
            ? new TcpWorldMessageHandler(proxy, dispatcher, abandonable)
            : new RdpWorldMessageHandler(proxy, dispatcher, abandonable);
        handler.BeginListen();
        return handler;
    }
}
